import { type ReactNode, useState } from 'react';
import { beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import '../ui/theme/base.css';
import '../ui/theme/tokens.css';
import { Modal } from '../ui/controls/Modal';
import { openOverlay } from '../ui/controls/openOverlay';
import { PageLink } from '../ui/PageLink';
import { RootView } from './RootView';
import { createTrial } from './trial/createTrial';

let trial: Awaited<ReturnType<typeof createTrial>>;
beforeAll(async () => {
  await page.viewport(1280, 720);
  trial = await createTrial();
});
beforeEach(() => void vi.spyOn(console, 'error').mockImplementation(() => {})); // React tells of what breaks

it('keeps the frame and the other pages when a page breaks', async () => {
  let isBroken = true;
  function Home() {
    const [count, setCount] = useState(0);
    const belowSearchBar = { marginBlockStart: 100 };
    return (
      <button type="button" style={belowSearchBar} onClick={() => setCount(count + 1)}>{`Pressed ${count}`}</button>
    );
  }
  function Calendar() {
    if (isBroken) throw new Error('A day without an end');
    return <h1>Next week</h1>;
  }
  await open({ home: Home, calendar: Calendar });
  await page.getByRole('button', { name: 'Pressed 0' }).click();
  await page.getByRole('link', { name: 'Calendar' }).click();
  const retry = page.getByRole('button', { name: 'Retry' });
  await expect.element(retry).toHaveFocus();
  isBroken = false;
  await retry.click();
  await expect.element(page.getByRole('heading', { name: 'Next week' })).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect.element(page.getByRole('button', { name: 'Pressed 1' })).toBeVisible();
});

it('acts on a double click only where its first press was', async () => {
  const whole = { position: 'fixed', inset: '100px 0 0 250px' } as const;
  const ask = () =>
    openOverlay(remove => (
      <Modal label="Question" onClose={remove}>
        {close => (
          <button type="button" onClick={close}>
            Yes
          </button>
        )}
      </Modal>
    ));
  await open({
    home: () => (
      <PageLink to="/calendar" style={whole}>
        Next week
      </PageLink>
    ),
    calendar: () => (
      <button type="button" style={whole} onClick={ask}>
        Watched
      </button>
    ),
  });
  const question = page.getByRole('dialog', { name: 'Question' });
  await page.getByRole('link', { name: 'Next week' }).dblClick();
  await expect.element(page.getByRole('button', { name: 'Watched' })).toBeVisible();
  await expect.element(question).not.toBeInTheDocument();
  await page.getByRole('button', { name: 'Watched' }).dblClick({ position: { x: 5, y: 5 } }); // beside the question
  expect(question.element().matches(':modal')).toBe(true);
  await page.getByRole('button', { name: 'Yes' }).dblClick();
  await expect.element(question).not.toBeInTheDocument();

  trial.pages.push('/search');
  await page.getByRole('button', { name: 'Back' }).dblClick(); // as each press is meant
  await expect.element(page.getByRole('link', { name: 'Next week' })).toBeVisible();

  const tap = (element: Element, clientX = 0) => {
    for (const type of ['pointerdown', 'click']) {
      const event = new PointerEvent(type, {
        pointerType: 'touch',
        clientX,
        detail: 1,
        bubbles: true,
        cancelable: true,
      });
      Object.defineProperty(event, 'timeStamp', { value: 0 }); // however long the page takes here
      element.dispatchEvent(event);
    }
  };
  tap(page.getByRole('link', { name: 'Next week' }).element());
  const watched = page.getByRole('button', { name: 'Watched' });
  await expect.element(watched).toBeVisible();
  tap(watched.element());
  const magnify = new MouseEvent('dblclick', { detail: 2, bubbles: true, cancelable: true });
  expect(watched.element().dispatchEvent(magnify)).toBe(false);
  await new Promise(requestAnimationFrame);
  await expect.element(question).not.toBeInTheDocument();
  tap(watched.element(), 100); // another one
  await expect.element(question).toBeVisible();
  tap(question.element(), 100);
  expect(question.element().dispatchEvent(new Event('cancel', { cancelable: true }))).toBe(false); // as beside it
});

it('never leaves an empty window, whatever breaks around the pages', async () => {
  let isBroken = true;
  function Player() {
    if (isBroken) throw new Error('A film without pictures');
    return null;
  }
  await open({ home: () => <h1>Welcome</h1> }, <Player />);
  const retry = page.getByRole('button', { name: 'Retry' });
  await expect.element(retry).toHaveFocus();
  isBroken = false;
  await retry.click();
  await expect.element(page.getByRole('heading', { name: 'Welcome' })).toBeVisible();
});

async function open(screens: Parameters<typeof RootView>[0]['screens'], layer?: ReactNode) {
  const { store, pages } = trial;
  pages.go('/');
  await render(
    <RootView store={store} pages={pages} screens={screens}>
      {layer}
    </RootView>,
  );
}
