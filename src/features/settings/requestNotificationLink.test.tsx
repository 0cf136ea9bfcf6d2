import { beforeEach, expect, it, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { createBackendClient } from '../../api/backend/createBackendClient';
import { clientSettingsAtom, followPreferences } from '../../core/clientSettings';
import { store } from '../../core/host';
import { Preferences, preferencesAtom } from '../../core/Preferences';
import type { SendRequest } from '../../platform/Requests';
import { Overlays } from '../../ui/controls/Overlays';
import { meetBackend } from '../push';
import { NOTIFICATION_LINKS, requestNotificationLink } from './requestNotificationLink';

vi.mock('../push', async () => ({
  meetBackend: vi.fn(),
  registerDevice: vi.fn(),
  pushTokenAtom: (await import('jotai')).atom(),
}));
vi.mock('../../session/accountAtom', () => ({ requireAccount: () => ({ userId: 'anna', deviceId: 'attic' }) }));

const sendRequest = vi.fn<SendRequest>();
const copied = vi.spyOn(navigator.clipboard, 'writeText').mockResolvedValue();
const { serverToUser, serverToDevice, requestsToUser, requestsToDevice } = NOTIFICATION_LINKS;

beforeEach(async () => {
  vi.clearAllMocks();
  const backend = createBackendClient({ address: 'https://backend.example', sendRequest });
  vi.mocked(meetBackend).mockResolvedValue({ backend, rcuid: 'anna' });
  const preferences = await Preferences.load({ loadPreferences: async () => ({}), storePreference: async () => {} });
  store.set(preferencesAtom, preferences);
  followPreferences(store, preferences, { isTv: false, isXrHeadset: false });
  await store.set(clientSettingsAtom, { systemNotices: true });
  await render(<Overlays />);
});

it('is made once, and copied from then on', async () => {
  sendRequest.mockImplementation(async () => Response.json({ link: 'https://backend.example/notify/1' }));
  for (const times of [1, 2]) {
    const request = requestNotificationLink(serverToDevice);
    await page.getByRole('button', { name: 'Copy URL' }).click();
    await request;
    expect(copied).toHaveBeenCalledTimes(times);
    await expect.element(page.getByText('Notification url copied').first()).toBeVisible();
  }
  expect(copied).toHaveBeenLastCalledWith('https://backend.example/notify/1');
  expect(sendRequest).toHaveBeenCalledOnce();
  expect(sendRequest.mock.lastCall![0]).toMatchObject({
    url: 'https://backend.example/jellyfin/notify/generate-device-link',
    body: JSON.stringify({ deviceId: 'attic' }),
  });
});

it('is kept when the clipboard refuses it, and the user is told', async () => {
  sendRequest.mockImplementation(async () => Response.json({ link: 'https://backend.example/1' }));
  copied.mockRejectedValueOnce(new Error('Not now'));
  const request = requestNotificationLink(serverToUser);
  await page.getByRole('button', { name: 'Copy URL' }).click();
  await page.getByRole('dialog', { name: 'Error' }).getByRole('button').click();
  await request;
  const preferences = await store.get(preferencesAtom);
  expect(preferences.read('jellyfinUserNotificationUrl_anna')).toBe('https://backend.example/1');
});

it('is not asked for while the user refuses notices', async () => {
  await store.set(clientSettingsAtom, { systemNotices: false });
  const request = requestNotificationLink(serverToUser);
  await page.getByRole('button', { name: 'Copy URL' }).click();
  await expect.element(page.getByText(/^Notification permission is required/)).toBeVisible();
  await page.getByRole('button', { name: 'Okay' }).click();
  await request;
  expect(sendRequest).not.toHaveBeenCalled();
});

const busy = () => Response.json({ message: 'Busy' }, { status: 500 });
it.each([
  { link: serverToUser, answer: busy, text: 'Error generating notification url: Busy' },
  { link: serverToUser, answer: () => Response.json({}), text: 'Error generating notification url: Unknown error' },
  { link: serverToDevice, answer: busy, text: 'Could not get notification link. Try again later' },
  { link: requestsToUser, answer: busy, text: 'Could not generate notification link. Try again later' },
  { link: requestsToDevice, answer: busy, text: 'Could not generate notification link. Try again later' },
])('tells why there is none: $text', async ({ link, answer, text }) => {
  sendRequest.mockImplementation(async () => answer());
  const request = requestNotificationLink(link);
  await page.getByRole('button', { name: 'Copy URL' }).click();
  await expect.element(page.getByText(text)).toBeVisible();
  await page.getByRole('dialog').getByRole('button').click();
  await request;
  expect(copied).not.toHaveBeenCalled();
});
