import { Provider } from 'jotai';
import { expect, it, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { type ClientInfo, clientInfoAtom } from '../../core/ClientInfo';
import { store } from '../../core/host';
import { MAKER } from '../../core/MAKER';
import { openWebPage } from '../../core/openWebPage';
import { Preferences, preferencesAtom } from '../../core/Preferences';
import { sendRequest } from '../../core/sendRequest';
import { Overlays } from '../../ui/controls/Overlays';
import '../../ui/theme/base.css';
import '../../ui/theme/tokens.css';
import { askForRating } from './askForRating';

vi.mock('../../core/openWebPage', () => ({ openWebPage: vi.fn() }));
vi.mock('../../core/sendRequest', () => ({ sendRequest: vi.fn(async () => new Response()) }));

it('takes what displeases, and another day leads to where others read what pleases, then asks no more', async () => {
  Object.assign(MAKER, { reviewPage: 'https://maker.example/review', feedbackAddress: 'https://maker.example/words' });
  const stored = { ratingPromptNotBefore: 0, ratingPromptLaunches: 9, ratingPromptIsOver: false };
  const calls = { loadPreferences: async () => stored, storePreference: async () => {} };
  const preferences = await Preferences.load(calls);
  store.set(preferencesAtom, preferences);
  store.set(clientInfoAtom, { isTv: false, appVersion: '1.2.0' } as ClientInfo);
  await render(
    <Provider store={store}>
      <Overlays />
    </Provider>,
  );
  const question = page.getByRole('dialog', { name: 'How has your experience been?' });

  const first = askForRating();
  await expect.element(question).toBeVisible();
  await page.getByRole('button', { name: 'Not so good' }).click();
  await first;
  const send = page.getByRole('button', { name: 'Send', exact: true });
  await send.click();
  await expect.element(page.getByText('This field is required')).toBeVisible();
  await page.getByRole('button', { name: 'Error' }).click();
  await page.getByRole('textbox', { name: 'Your message' }).fill('The list jumps. ');
  await send.click();
  await expect.element(page.getByText('Thank you for your feedback.').first()).toBeInTheDocument();
  const [{ url, body }] = vi.mocked(sendRequest).mock.lastCall!;
  expect(url).toBe('https://maker.example/words');
  expect(JSON.parse(String(body))).toEqual({ kind: 'error', message: 'The list jumps.', appVersion: '1.2.0' });

  await askForRating(); // not due
  await preferences.store('ratingPromptNotBefore', 0);
  await askForRating(); // due, but the last question was a moment ago
  expect(question.query()).toBeNull();
  const now = performance.now() + 7_200_000;
  vi.spyOn(performance, 'now').mockImplementation(() => now);
  const second = askForRating();
  await page.getByRole('button', { name: 'Good', exact: true }).click();
  await second;
  expect(openWebPage).toHaveBeenCalledWith('https://maker.example/review');
  expect(preferences.read('ratingPromptIsOver')).toBe(true);
});
