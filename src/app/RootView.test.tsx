import { expect, it, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { RootView } from './RootView';
import { createTrial } from './trial/createTrial';

it('never leaves an empty window, whatever breaks around the pages', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {}); // React tells of the broken view
  let isBroken = true;
  function Player() {
    if (isBroken) throw new Error('A film without pictures');
    return null;
  }
  const { store, pages } = await createTrial();
  await render(
    <RootView store={store} pages={pages} screens={{ home: () => <h1>Welcome</h1> }}>
      <Player />
    </RootView>,
  );
  const retry = page.getByRole('button', { name: 'Retry' });
  await expect.element(retry).toHaveFocus();
  isBroken = false;
  await retry.click();
  await expect.element(page.getByRole('heading', { name: 'Welcome' })).toBeVisible();
});
