/*
 * Renders the whole settings page in a real browser against the app's shared store, with the host
 * and the request session replaced. Each test starts from fresh preferences, may set up the store
 * or the mocks, and then calls `open`, which writes the client info before it renders. The checks
 * read both what the page shows and what reached the settings atom.
 */
import { atom, type PrimitiveAtom, Provider } from 'jotai';
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { type ClientInfo, clientInfoAtom } from '../../core/ClientInfo';
import { clientSettingsAtom, followPreferences } from '../../core/clientSettings';
import { host, store } from '../../core/host';
import { MAKER } from '../../core/MAKER';
import { Preferences, preferencesAtom } from '../../core/Preferences';
import { requestsAtom } from '../../session/requests/requestsAtom';
import { Overlays } from '../../ui/controls/Overlays';
import { startFocus } from '../../ui/focus';
import { PageStackContext } from '../../ui/PageStack';
import '../../ui/theme/base.css';
import '../../ui/theme/tokens.css';
import { SettingsPage } from './SettingsPage';

// Only `host` is replaced; the other exports, `store` among them, remain the real ones. The two
// book functions are mocks so that single tests can change their answers.
vi.mock('../../core/host', async importOriginal => ({
  ...(await importOriginal<object>()),
  host: { hasNotices: async () => true, measureBooks: vi.fn(async () => 0), forgetBooks: vi.fn(async () => {}) },
}));

// A plain writable atom that starts out undefined stands in, so a test can sign a user in by
// setting it.
vi.mock('../../session/requests/requestsAtom', async importOriginal => ({
  ...(await importOriginal<object>()),
  requestsAtom: atom(),
}));

startFocus();
beforeEach(async () => {
  // The flag is the key under which SettingsPage registers its tour.
  const calls = { loadPreferences: async () => ({ keySettingsPageOnboarded: true }), storePreference: async () => {} };
  const preferences = await Preferences.load(calls);
  store.set(preferencesAtom, preferences);
  followPreferences(store, preferences, { isTv: false, isXrHeadset: false });
});

it.each([
  { name: 'Skip Intro Button', setting: 'enableSkipIntro' },
  { name: 'JellyScrub', setting: 'enableJellyScrub' },
] as const)('switches $name on only for who has its plugin', async ({ name, setting }) => {
  // Both settings start switched on, which is why the first click has to switch off and must not
  // bring up a dialog.
  await open();
  const plugin = page.getByRole('switch', { name });
  const isOn = () => store.get(clientSettingsAtom)[setting];
  await plugin.click();
  await expect.poll(isOn).toBe(false);
  expect(page.getByRole('dialog').query()).toBeNull();

  await plugin.click();
  await page.getByRole('button', { name: 'Cancel' }).click();
  // Waits until the question is gone, so that the next click meets the switch and not the overlay.
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
  expect(isOn()).toBe(false);
  await plugin.click();
  await page.getByRole('button', { name: 'I have it installed' }).click();
  await expect.poll(isOn).toBe(true);
});

it('tells what the books take, and whether they are gone', async () => {
  // 38 * 2 ** 20 is 39,845,888 bytes, which the page has to show as 38 MB, counting 1024 to the
  // step.
  vi.mocked(host.measureBooks).mockResolvedValue(38 * 2 ** 20);
  await open();
  const books = page.getByRole('region', { name: 'Cache' });
  const clear = async () => {
    await page.getByRole('button', { name: 'Ebooks' }).click();
    // Names match by substring unless `exact` is set, so a longer name containing the word would
    // be found as well.
    await page.getByRole('button', { name: 'Clear', exact: true }).click();
    await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
  };
  await expect.element(page.getByRole('button', { name: 'Ebooks' })).toHaveAccessibleDescription('38 MB');
  // Fails just once. The size must still read 38 MB afterwards, since nothing was deleted.
  vi.mocked(host.forgetBooks).mockRejectedValueOnce(new Error('The disk is read-only'));
  await clear();
  await expect.element(page.getByText('An error happened').first()).toBeVisible();
  expect(books.element()).toHaveTextContent('38 MB');

  // The size falls to 0 only when forgetBooks is called, so seeing "0 B" proves that the page
  // measures again after clearing.
  vi.mocked(host.forgetBooks).mockImplementationOnce(
    async () => void vi.mocked(host.measureBooks).mockResolvedValue(0),
  );
  await clear();
  await expect.element(books).toHaveTextContent('0 B');
});

it.each([
  { device: 'desktop', isTv: false, links: ['Learn more'], help: 1 },
  { device: 'television, which has no browser', isTv: true, links: [], help: 0 },
])('offers web pages as they can be read on a $device', async ({ isTv, links, help }) => {
  // MAKER is one object shared by the whole module graph, so its values are copied first and
  // written back when the test ends, even if it fails.
  const maker = { ...MAKER };
  Object.assign(MAKER, { website: 'https://maker.example', helpPage: 'https://maker.example/help' });
  onTestFinished(() => void Object.assign(MAKER, maker));
  await open({ isTv });
  expect(
    page
      .getByRole('link')
      .elements()
      .map(({ textContent }) => textContent),
  ).toEqual(links);
  expect(page.getByRole('button', { name: 'Get help/Report Issue' }).elements()).toHaveLength(help);
});

it.each([
  { device: { backendAddress: 'https://backend.example' }, sections: ['Notifications', 'Jellyseerr settings'] },
  { device: { backendAddress: 'https://backend.example', isTv: true }, sections: [] },
  { device: {}, sections: [] },
])('offers links for notifications only where a backend makes them: $device', async ({ device, sections }) => {
  // The cast is needed because the type checker still sees the real atom's type, not the mock. The
  // user is removed afterwards, as the store outlives the test.
  store.set(requestsAtom as PrimitiveAtom<unknown>, { user: { username: 'anna' } });
  onTestFinished(() => store.set(requestsAtom as PrimitiveAtom<unknown>, undefined));
  await open(device);
  const links = page.getByRole('button', { name: 'Notify this device' }).elements();
  // Names the section around each button, so the comparison covers how many there are, where they
  // stand and in which order.
  expect(links.map(link => link.closest('section')?.ariaLabel)).toEqual(sections);
});

it('lets the arrow keys reach every row', async () => {
  await open();
  const controls = [...document.querySelectorAll<HTMLElement>('main :is(button, a, input)')];
  controls[0]!.focus();
  // Holds only the first control to begin with; all others have to be found by key presses.
  const reached = new Set<Element>(controls.slice(0, 1));
  // A Set visits elements that are added while it is being iterated, so this loop is a search
  // through everything reachable. It ends once no key leads to a new element.
  for (const control of reached) {
    for (const key of ['ArrowUp', 'ArrowDown', 'ArrowLeft', 'ArrowRight']) {
      // The key before may have moved the focus, so each direction starts again from the same
      // control.
      (control as HTMLElement).focus();
      await userEvent.keyboard(`{${key}}`);
      reached.add(document.activeElement!);
    }
  }
  // Hidden controls can't take the focus and are left out. Comparing with an empty list makes a
  // failure print the unreachable ones.
  expect(controls.filter(control => control.checkVisibility() && !reached.has(control))).toEqual([]);
});

/**
 * Replaces the client info completely, so no device from an earlier test lingers. The page stack
 * is an empty object, which means that tests can't go to other pages. Overlays sits outside
 * `main`, as a sibling of the page.
 */
async function open(device: Partial<ClientInfo> = {}): Promise<void> {
  store.set(clientInfoAtom, { appVersion: '1.2.3', ...device } as ClientInfo);
  await render(
    <Provider store={store}>
      <PageStackContext value={{} as never}>
        <main data-area="page" data-scroller="" style={{ containerType: 'inline-size', height: 900, overflow: 'auto' }}>
          <SettingsPage />
        </main>
        <Overlays />
      </PageStackContext>
    </Provider>,
  );
}
