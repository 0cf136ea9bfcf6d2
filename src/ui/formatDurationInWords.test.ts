import { expect, onTestFinished, test, vi } from 'vitest';
import { showLocale } from '../l10n';
import { formatDurationInWords } from './formatDurationInWords';

test.each([
  [0, ''],
  [59_999, ''],
  [60_000, '1 minute'],
  [45 * 60_000, '45 minutes'],
  [60 * 60_000, '1 hour '],
  [61 * 60_000, '1 hour 01 minute'],
  [125 * 60_000, '2 hours 05 minutes'],
  [1570 * 60_000, '26 hours 10 minutes'],
  [-90 * 60_000, '30 minutes'],
])('%i ms are written "%s"', (milliseconds, words) => {
  expect(formatDurationInWords(milliseconds)).toBe(words);
});

test('the words are those of the language that is shown', async () => {
  vi.stubGlobal('document', { documentElement: {} }); // which bears the language too
  onTestFinished(() => showLocale('en'));
  await showLocale('de');
  expect([60, 61, 125].map(minutes => formatDurationInWords(minutes * 60_000))).toEqual([
    '1 Stunde',
    '1 Stunde 1 Minute',
    '2 Stunden 5 Minuten',
  ]);
});
