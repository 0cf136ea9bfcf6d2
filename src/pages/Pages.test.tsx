import { createStore, Provider } from 'jotai';
import { expect, it, vi } from 'vitest';
import { cdp, page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { PageStackContext } from '../ui/PageStack';
import { usePageTitle } from '../ui/usePageTitle';
import { Pages, startPages } from '.';

const SESSION = {
  hasServers: true,
  hasCurrentServer: true,
  isSignedIn: true,
  mustSignInForDownloads: false,
};

it('shows an error for a page that breaks and for a link that fails, and lives on', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {}); // React tells of the broken page
  let isBroken = true;
  function Library() {
    usePageTitle('Films');
    if (isBroken) throw new Error('A list without entries');
    return <h1>Films</h1>;
  }
  const store = createStore();
  const pages = startPages(store, () => SESSION);
  pages.go('/library/1');
  await render(
    <Provider store={store}>
      <PageStackContext value={pages}>
        <Pages screens={{ home: () => <h1>Welcome</h1>, library: Library }} />
      </PageStackContext>
    </Provider>,
  );
  await expect.element(page.getByRole('heading', { name: 'Something went wrong' })).toBeVisible();
  await expect.element(page.getByRole('button', { name: 'Retry' })).toHaveFocus();
  isBroken = false;
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect.element(page.getByRole('heading', { name: 'Films' })).toBeVisible();
  expect(document.title).toBe('Films | Quorvin');

  pages.push('/item/1?transparent=yes');
  await expect.element(page.getByRole('heading', { name: 'Not found' })).toBeVisible();
  expect(document.title).toBe('Quorvin');
  history.back(); // as the browser's own button does, again and again
  await expect.poll(() => document.title).toBe('Films | Quorvin');
  pages.push('/item/1?transparent=yes');
  await expect.poll(() => document.title).toBe('Quorvin');
  history.back();
  await expect.poll(() => document.title).toBe('Films | Quorvin');
  pages.push('/nowhere');
  await page.getByRole('button', { name: 'Home' }).click();
  await expect.element(page.getByRole('heading', { name: 'Welcome' })).toBeVisible();

  pages.push('/library/1');
  pages.push('/item/1');
  await expect.element(page.getByRole('heading', { name: 'Not found' })).toBeVisible();
  const twice = ['mousePressed', 'mouseReleased', 'mousePressed', 'mouseReleased'] as const;
  // One that comes after the test would take the browser away from the next one.
  await Promise.all(
    twice.map(type => cdp().send('Input.dispatchMouseEvent', { type, button: 'back', x: 200, y: 200, clickCount: 1 })),
  );
  await expect.element(page.getByRole('heading', { name: 'Welcome' })).toBeVisible();

  pages.push('/library/1');
  pages.push('/item/1');
  await expect.element(page.getByRole('heading', { name: 'Not found' })).toBeVisible();
  await userEvent.keyboard('{Alt>}{ArrowLeft}{ArrowLeft}{/Alt}');
  await expect.element(page.getByRole('heading', { name: 'Welcome' })).toBeVisible();
});
