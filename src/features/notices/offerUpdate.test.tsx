import { expect, it, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { Overlays } from '../../ui/controls/Overlays';
import { isNewer, offerUpdate } from './offerUpdate';

it.each([
  ['1.10.0', '1.9.3', true],
  ['1.9.3', '1.9.3', false],
  ['1.9', '1.9.3', false],
  ['2', '1.9.3', true],
  ['1.10.2 (build 57)', '1.10.2', false],
  ['soon', '1.9.3', false],
])('takes %s for newer than %s: %s', (version, than, expected) => {
  expect(isNewer(version, than)).toBe(expected);
});

it('asks once an interval, and leads to the new version', async () => {
  await render(<Overlays />);
  const stored = new Map<string, number>();
  const open = vi.fn();
  const sendRequest = vi.fn(async () => Response.json({ version: '1.1.0', link: 'https://maker.example/get' }));
  const offer = () =>
    offerUpdate({
      address: 'https://maker.example/newest',
      appVersion: '1.0.0',
      hoursBetweenRequests: 36,
      preferences: {
        read: key => stored.get(key),
        store: async (key, value) => void stored.set(key, Number(value)),
      },
      sendRequest,
      ask: question => question(),
      open,
    });
  const waitTwoDays = () => stored.set('timeUpdateRequested', Date.now() - 48 * 3_600_000);

  await offer(); // the first start
  await offer();
  expect(sendRequest).not.toHaveBeenCalled();

  waitTwoDays();
  const later = offer();
  await page.getByRole('button', { name: 'Maybe Later' }).click();
  await later;
  await offer();
  expect(sendRequest).toHaveBeenCalledTimes(1);

  waitTwoDays();
  const now = offer();
  await page.getByRole('button', { name: 'Update' }).click();
  await now;
  expect(open.mock.calls).toEqual([['https://maker.example/get']]);
});
