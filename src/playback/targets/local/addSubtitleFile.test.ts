import { expect, it } from 'vitest';
import { repairWebVtt } from './addSubtitleFile';

const CUE = '\n\n00:01.000 --> 00:02.000\nRegion: north\n';
/** Looking at each for each other one would take minutes. */
const MANY_LINES = '\n'.repeat(100_000);

it.each([
  ['WEBVTT\n\nRegion: id=a width=50%', 'WEBVTT Region: id=a width=50%'],
  ['\uFEFFWEBVTT FILE\r\nRegion: id=a\r\nRegion: id=b', '\uFEFFWEBVTT FILE Region: id=a Region: id=b'],
  ['WEBVTT\nKind: captions', 'WEBVTT\nKind: captions'],
  [`WEBVTT${MANY_LINES}Kind: captions`, `WEBVTT${MANY_LINES}Kind: captions`],
])('moves regions to the first line, and leaves what is said alone', (header, repaired) => {
  expect(repairWebVtt(header + CUE)).toBe(repaired + CUE);
});
