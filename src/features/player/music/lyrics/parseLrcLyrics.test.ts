import { expect, it } from 'vitest';
import { parseLrcLyrics } from './parseLrcLyrics';

it('reads the lines with their times, in the order of the file', () => {
  const file =
    '[ti:Low Tide]\r\n[offset:+250]\r\n\r\n[01:02.03] M: The lamps go out \r\n[00:58.50]\r\n[00:07.00]<00:07.00>Hold <00:07.40>on\r\n';
  expect(parseLrcLyrics(file)).toEqual([
    { seconds: 62.03, text: 'M: The lamps go out' },
    { seconds: 58.5, text: '' },
    { seconds: 7, text: 'Hold on' },
  ]);
});

it.each([
  ['nothing', ''],
  ['facts without words', '[ti:Low Tide]\n[ar:Ada]'],
  ['a single line', '[00:01.00]Instrumental'],
  ['three digits behind the point', '[00:01.000]Hold\n[00:02.000]on'],
  ['a fact between the lines', '[00:01.00]Hold\n[ti:Low Tide]\n[00:02.00]on'],
  ['words without times', '[00:01.00]Hold\non\n[00:02.00]to me'],
  ['a page that tells of a failure', '<html>Not found</html>'],
])('takes %s for no lyrics', (_, text) => {
  expect(parseLrcLyrics(text)).toBeUndefined();
});

it('is done at once with a file that was made to keep it busy', () => {
  const begun = process.cpuUsage(); // others may keep the machine busy
  expect(
    parseLrcLyrics(`${'[ti:'.repeat(500_000)}\n${'\r\n'.repeat(500_000)}[00:01.00]${'<00:01.0'.repeat(100_000)}`),
  ).toBeUndefined();
  expect(process.cpuUsage(begun).user).toBeLessThan(1_000_000);
});
