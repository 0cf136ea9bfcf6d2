import { Provider } from 'jotai';
import { Activity } from 'react';
import { beforeAll, expect, it } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { store } from '../../../core/host';
import { LongList } from '../../../core/LongList';
import { focusArea, startFocus } from '../../../ui/focus';
import { PageStackContext } from '../../../ui/PageStack';
import '../../../ui/theme/base.css';
import '../../../ui/theme/tokens.css';
import { EpisodeList } from './EpisodeList';

const LENGTH = 2000;

beforeAll(startFocus);

it('opens a season of thousands at the wanted episode, and has only what is in view in the page', async () => {
  const { asked } = await open(1500);
  await expect.element(episode(1500)).toHaveFocus();
  await expect.poll(() => isInSight(1500)).toBe(true);
  await expect.poll(() => isInSight(1501)).toBe(true); // it comes with the next hundred
  await userEvent.keyboard('{ArrowDown}');
  await expect.element(episode(1501)).toHaveFocus();
  expect(page.getByRole('listitem').all().length).toBeLessThan(40);
  expect(asked).not.toContain(800);
});

it('stays where the user has gone when its page is shown again', async () => {
  const { show } = await open(1500);
  await expect.poll(() => isInSight(1501)).toBe(true); // the list has opened there
  document.querySelector('main')!.scrollTop = 0;
  await expect.poll(() => isInSight(1)).toBe(true);
  await show(false);
  await show(true);
  await new Promise(requestAnimationFrame);
  await expect.poll(() => isInSight(1)).toBe(true);
});

it('goes on below the first episodes when somebody wants all, and keeps the focus in its place', async () => {
  await open();
  await page.getByRole('button', { name: 'Show More Episodes' }).click();
  await expect.element(episode(11)).toHaveFocus();
  const scroller = document.querySelector('main')!;
  scroller.scrollTop = scroller.scrollHeight;
  await expect.poll(() => isInSight(LENGTH)).toBe(true);
  await expect.element(episode(11)).toHaveFocus();
});

async function open(wantedNumber?: number) {
  const episodes = Array.from({ length: LENGTH }, (_, index) => ({
    id: `episode ${index + 1}`,
    type: 'episode' as const,
    name: `Part ${index + 1}`,
    indexNumber: index + 1,
  }));
  const asked: number[] = [];
  const list = new LongList(async (start, limit) => {
    asked.push(start);
    return { items: episodes.slice(start, start + limit), total: LENGTH };
  });
  await page.viewport(1200, 800);
  const draw = (isShown: boolean) => (
    <Provider store={store}>
      <PageStackContext value={{ navigateToRoute() {} } as never}>
        <Activity mode={isShown ? 'visible' : 'hidden'}>
          <main data-scroller="" data-area="page" style={{ position: 'relative', height: '100dvh', overflow: 'auto' }}>
            <EpisodeList list={list} wantedNumber={wantedNumber} />
          </main>
        </Activity>
      </PageStackContext>
    </Provider>
  );
  const { rerender } = await render(draw(true));
  if (wantedNumber) focusArea('page');
  return { asked, show: (isShown: boolean) => rerender(draw(isShown)) };
}

const episode = (number: number) => page.getByRole('link', { name: `${number}. Part ${number}`, exact: true });

function isInSight(number: number): boolean {
  const { top = -1, bottom = 0 } = episode(number).query()?.getBoundingClientRect() ?? {};
  return top >= 0 && bottom <= innerHeight;
}
