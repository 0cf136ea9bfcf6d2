import { expect, it } from 'vitest';
import { findQuality, listQualities } from './listQualities';

const heightsOf = (film: Parameters<typeof listQualities>[0], screenWidth: number) => [
  ...new Set(listQualities(film, screenWidth).map(({ label }) => label.split(' ')[0])),
];

it.each([
  ['a wide film on a small screen', { width: 1920, height: 800 }, 1280, ['720p', '480p', '360p']],
  ['an old film by its height', { width: 1440, height: 1080 }, 2000, ['1080p', '720p', '480p', '360p']],
  ['a large film', { width: 3840, height: 2160 }, 1930, ['4K', '1080p', '720p', '480p', '360p']],
  ['a large film on a phone', { width: 3840, height: 2160 }, 390, ['480p', '360p']],
  ['a film of unknown size', {}, 2000, ['360p']],
])('offers for %s what can be seen', (_, film, screenWidth, heights) => {
  expect(heightsOf(film, screenWidth)).toEqual(heights);
});

it.each([
  [5_000_000, 1280, '720p - 4 Mbps'],
  [5_000_000, 390, '480p - 3 Mbps'],
  [300_000, 1280, '360p - 420 kbps'],
  [undefined, 1280, undefined],
])('finds the choice for a limit of %s on a screen of %s', (limit, screenWidth, label) => {
  expect(findQuality(listQualities({ width: 1920, height: 1080 }, screenWidth), limit)?.label).toBe(label);
});
