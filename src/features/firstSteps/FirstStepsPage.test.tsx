import { Provider } from 'jotai';
import { expect, it, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { type ClientInfo, clientInfoAtom } from '../../core/ClientInfo';
import { clientSettingsAtom } from '../../core/clientSettings';
import { host, store } from '../../core/host';
import { Preferences, preferencesAtom } from '../../core/Preferences';
import { PageStackContext } from '../../ui/PageStack';
import { FirstStepsPage } from './FirstStepsPage';

vi.mock('../../core/host', async importOriginal => ({
  ...(await importOriginal<object>()),
  host: { hasNotices: vi.fn(async () => true) },
}));

it.each([
  ['Not now', false],
  ['Enable Notifications', true], // also by whoever didn't want any
])('ends with what the user wants to hear on the desktop: %s', async (answer, systemNotices) => {
  const go = await open();
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect.element(page.getByRole('button', { name: answer })).toBeVisible();
  await userEvent.keyboard('{Escape}');
  await page.getByRole('button', { name: 'Continue' }).click();
  expect(go).not.toHaveBeenCalled();
  await page.getByRole('button', { name: answer }).click();
  expect(go).toHaveBeenCalledWith('/');
  expect(store.get(clientSettingsAtom)).toMatchObject({ knowsFeatures: true, systemNotices });
});

it('asks nothing where there are no notices, and tells a television only what it can do', async () => {
  vi.mocked(host.hasNotices).mockResolvedValueOnce(false);
  const go = await open({ isTv: true });
  await expect.element(page.getByRole('heading', { name: 'Ebooks' })).toBeVisible();
  expect(page.getByRole('heading', { name: 'Google Cast' }).query()).toBeNull();
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect.poll(() => go.mock.calls).toEqual([['/']]);
});

async function open(device: Partial<ClientInfo> = {}) {
  const storePreference = async () => Promise.reject(new Error('The disk is full'));
  store.set(preferencesAtom, await Preferences.load({ loadPreferences: async () => ({}), storePreference }));
  store.set(clientInfoAtom, { isTv: false, ...device } as ClientInfo);
  const go = vi.fn();
  const pages = { go, push: vi.fn(), back: () => false, isAt: () => false, navigateToRoute: vi.fn() };
  await render(
    <Provider store={store}>
      <PageStackContext value={pages}>
        <FirstStepsPage />
      </PageStackContext>
    </Provider>,
  );
  return go;
}
