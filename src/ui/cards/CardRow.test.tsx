import { Activity, type ActivityProps } from 'react';
import { afterEach, beforeAll, beforeEach, expect, it } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { focusArea, startFocus } from '../focus';
import '../theme/base.css';
import '../theme/tokens.css';
import { Card, CardRow } from '.';
import { holdKey } from './holdKey';

const FILMS = Array.from({ length: 200 }, (_, index) => `Film ${index + 1}`);

beforeAll(startFocus);
beforeEach(() => page.viewport(1242, 900));
afterEach(() => document.documentElement.removeAttribute('dir'));

it.each([
  ['ltr', 'ArrowRight', 'ArrowLeft'],
  ['rtl', 'ArrowLeft', 'ArrowRight'],
])('keeps the focus in view while a key is held, where lines run %s', async (direction, onward, back) => {
  document.documentElement.dir = direction;
  await open(FILMS);
  await card('Film 1').click();
  await hold(onward, 'Film 40');
  expect(page.getByRole('listitem').all().length).toBeLessThan(20);
  await hold(back, 'Film 1');
});

it('turns by a screenful, from where the keys go on', async () => {
  await open(FILMS);
  await card('Film 2').click();
  const forward = page.getByRole('button', { name: 'Forward' });
  for (const first of ['Film 7', 'Film 13', 'Film 19']) {
    await forward.click();
    await expect.poll(() => card(first).query()?.getBoundingClientRect().left).toBe(32); // on the gutter
  }
  await userEvent.keyboard('{ArrowRight}');
  await expect.element(card('Film 19')).toHaveFocus();
});

it('takes no more and no less room when its cards arrive', async () => {
  const screen = await open(undefined);
  const { height } = screen.container.getBoundingClientRect();
  await screen.rerender(<Row films={FILMS} />);
  expect(screen.container.getBoundingClientRect().height).toBe(height);
  await expect.element(card('Film 1')).toBeVisible();
});

it('shows a card that has come before the first one', async () => {
  const screen = await open(FILMS);
  await expect.element(card('Film 1')).toBeVisible();
  await screen.rerender(<Row films={['New film', ...FILMS]} />);
  await expect.element(card('New film')).toBeInViewport({ ratio: 1 });
});

it.each([
  ['in sight', 'visible'],
  ['behind another page', 'hidden'],
] as const)('goes with the card that has the focus to its new place, %s', async (_, mode) => {
  const screen = await open(FILMS);
  await card('Film 1').click();
  await hold('ArrowRight', 'Film 12');
  await screen.rerender(<Row films={FILMS} mode={mode} />);
  await screen.rerender(<Row films={putFirst('Film 12')} mode={mode} />);
  await screen.rerender(<Row films={putFirst('Film 12')} />);
  if (mode === 'hidden') focusArea('page');
  await expect.element(card('Film 12')).toHaveFocus();
  await expect.element(card('Film 12')).toBeInViewport({ ratio: 1 });
  await userEvent.keyboard('{ArrowRight}');
  await expect.element(card('Film 1')).toHaveFocus();
});

it('stays where it is for whoever uses the mouse, when the card that they chose moves', async () => {
  const screen = await open(FILMS);
  await page.getByRole('button', { name: 'Forward' }).click();
  const place = () => card('Film 8').query()?.getBoundingClientRect().left;
  await expect.poll(() => card('Film 7').query()?.getBoundingClientRect().left).toBe(32);
  await card('Film 10').click();
  const before = place();
  await screen.rerender(<Row films={putFirst('Film 10')} />);
  await expect.element(card('Film 11')).toBeInViewport({ ratio: 1 });
  expect(place()).toBe(before);
});

function Row({ films, mode }: { films?: string[]; mode?: ActivityProps['mode'] }) {
  return (
    <Activity mode={mode}>
      <main data-area="page" style={{ containerType: 'inline-size' }}>
        <CardRow title="Films" items={films} keyOf={film => film} renderCard={renderCard} />
      </main>
    </Activity>
  );
}

const putFirst = (film: string) => [film, ...FILMS.filter(other => other !== film)];

const renderCard = (film: string) => <Card id={film} title={film} subtitle="" onOpen={() => {}} />;
const open = (films?: string[]) => render(<Row films={films} />);
const card = (name: string) => page.getByRole('button', { name, exact: true });

async function hold(key: string, until: string) {
  await holdKey(key, () => document.activeElement!.ariaLabel === until);
  await expect.element(card(until)).toBeInViewport({ ratio: 1 });
}
