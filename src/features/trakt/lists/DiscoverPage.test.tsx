import { Provider } from 'jotai';
import { expect, it, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { createApiClient } from '../../../api/http/createApiClient';
import { type ClientInfo, clientInfoAtom } from '../../../core/ClientInfo';
import { store } from '../../../core/host';
import { sendRequest } from '../../../core/sendRequest';
import { requireAccount } from '../../../session/accountAtom';
import { Overlays } from '../../../ui/controls/Overlays';
import { startFocus } from '../../../ui/focus';
import { PageStackContext } from '../../../ui/PageStack';
import '../../../ui/theme/base.css';
import '../../../ui/theme/tokens.css';
import { DiscoverPage } from './DiscoverPage';

vi.mock('../../../core/sendRequest', () => ({ sendRequest: vi.fn() }));
vi.mock('../../../session/accountAtom', async importOriginal => ({
  ...(await importOriginal<object>()),
  requireAccount: vi.fn(),
}));
vi.mock('../../../ui/cards/pictureAddress', () => ({
  pictureAddress: (url: string) => (url.includes('size=w500&') ? POSTER : 'data:,'),
}));

const POSTER = 'data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg" width="2" height="3"/>';
const LISTED = [
  { title: 'Fathom Line', year: 2022, ids: { tmdb: 1 } },
  { title: 'Velvet Static', year: 2024, ids: { tmdb: 2 } },
];
const OWNED = { Id: 'f1', Name: 'Fathom Line', ProductionYear: 2022, Type: 'Movie' };

startFocus();

it('opens what the library has, and asks for a request service for the rest', async () => {
  const { navigateToRoute } = await open();
  const popular = page.getByRole('region', { name: 'Popular' });
  const owned = popular.getByRole('link', { name: 'Fathom Line' }).first();
  await expect.element(owned).toHaveAccessibleDescription('This movie is already in your library.');
  await owned.click();
  await popular.getByRole('button', { name: 'Velvet Static' }).click();
  await page.getByRole('button', { name: 'Go to settings' }).click();
  await expect.poll(() => navigateToRoute.mock.calls).toEqual([['/item/f1'], ['/settings']]);
});

it('leaves the other lists alone when one fails, and leads from each to the one beside it', async () => {
  await page.viewport(1440, 900);
  const { answers } = await open({ failing: 'trending' });
  const trending = page.getByRole('region', { name: 'Trending' });
  await expect.element(page.getByRole('region', { name: 'Upcoming' }).getByText('Velvet Static')).toBeVisible();
  answers.failing = '';
  await trending.getByRole('button', { name: 'Retry' }).click();
  await trending.getByRole('button', { name: 'Velvet Static' }).click();
  await userEvent.keyboard('{Escape}');
  await expect.element(trending.getByRole('button', { name: 'Velvet Static' })).toHaveFocus();
  await userEvent.keyboard('{ArrowRight}');
  await expect.element(page.getByRole('button', { name: 'Link trakt account' })).toHaveFocus();
});

it('begins with a poster where the backend has no larger picture', async () => {
  await open();
  await expect.poll(() => document.querySelector('header img')?.getAttribute('src')).toBe(POSTER);
});

it.each([
  [true, 0],
  [false, 1],
])('offers a new account where there is a browser (television: %s)', async (isTv, offers) => {
  await open({ isTv });
  await expect.element(page.getByRole('button', { name: 'Link trakt account' })).toBeVisible();
  expect(page.getByRole('button', { name: "I don't have a trakt account" }).all()).toHaveLength(offers);
});

async function open({ failing = '', isTv = false } = {}) {
  const answers = { failing };
  vi.mocked(sendRequest).mockImplementation(async ({ url }) => {
    const { pathname } = new URL(url);
    if (answers.failing && pathname.endsWith(answers.failing)) return new Response('', { status: 502 });
    if (pathname === '/Items') return Response.json({ Items: [OWNED] });
    const isWrapped = !pathname.endsWith('popular');
    const data = LISTED.map(movie => (isWrapped ? { movie, watchers: 1, list_count: 1 } : movie));
    return Response.json({ data, totalItems: data.length });
  });
  const server = createApiClient({
    address: 'http://media.example',
    sendRequest,
    hooks: [],
    connectTimeoutMs: 1000,
    readTimeoutMs: 1000,
  });
  vi.mocked(requireAccount).mockReturnValue({ server, userId: 'ada' } as never);
  store.set(clientInfoAtom, { isTv, backendAddress: 'https://backend.example' } as ClientInfo);
  const navigateToRoute = vi.fn();
  await render(
    <Provider store={store}>
      <PageStackContext value={{ navigateToRoute } as never}>
        <main data-area="page" data-scroller="" style={{ containerType: 'inline-size' }}>
          <DiscoverPage mediaType="movie" />
        </main>
        <Overlays />
      </PageStackContext>
    </Provider>,
  );
  return { answers, navigateToRoute };
}
