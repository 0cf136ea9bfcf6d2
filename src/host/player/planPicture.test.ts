import { expect, it } from 'vitest';
import type { PictureFit } from '../../platform/Player';
import { IDLE_STATE } from './idleState';
import { planPicture } from './planPicture';

const HD = { width: 1920, height: 1080 };
const film = (dw: number, dh: number, codec = 'subrip', more = {}) => ({
  ...IDLE_STATE,
  'video-params': { dw, dh, ...more },
  'track-list': [
    { id: 1, type: 'sub' as const, selected: true, external: false, default: false, forced: false, codec },
  ],
});

it('draws in even sizes, also in an odd window before the film is known', () => {
  const view = { width: 1049.5, height: 875, fit: 'contain', subtitleShift: 0, covered: 0 } as const;
  expect(planPicture(IDLE_STATE, view, 'auto').size).toEqual({ width: 1050, height: 876 });
});

it.each([
  ['contain', 4000, 2000, 'subrip', '1920 x 960'],
  ['contain', 640, 480, 'subrip', '640 x 480'], // the browser enlarges it
  ['contain', 640, 480, 'ass', '1440 x 1080'],
  ['cover', 4000, 2000, 'subrip', '1920 x 1080'],
  ['cover', 960, 720, 'subrip', '960 x 540'],
  ['cover', 960, 720, 'ass', '1920 x 1080'],
  ['fitHeight', 4000, 2000, 'subrip', '1920 x 1080'],
  ['fitHeight', 2000, 2000, 'subrip', '1080 x 1080'],
  ['fitWidth', 2000, 2000, 'subrip', '1920 x 1080'],
  ['fitWidth', 4000, 2000, 'subrip', '1920 x 960'],
  ['fill', 4000, 2000, 'subrip', '1920 x 1080'],
] as const)('draws for "%s" what a film of %i x %i with subtitles in %s needs', (fit, dw, dh, codec, size) => {
  const { width, height } = planPicture(film(dw, dh, codec), { ...HD, fit, subtitleShift: 0, covered: 0 }, 'auto').size;
  expect(`${width} x ${height}`).toBe(size);
});

it.each([true, false])('draws text only in a window that has nothing but the film: %s', isApart => {
  const view = { ...HD, fit: 'contain', subtitleShift: 0, covered: 0, isApart } as const;
  expect(planPicture(film(1920, 1080), view, 'auto').options['sub-visibility']).toBe(isApart);
});

it('moves drawn subtitles as far as text, and keeps those in sight that would be cut off', () => {
  const place = (dw: number, codec: string, fit: PictureFit, subtitleShift: number, covered = 0) =>
    planPicture(film(dw, 1080, codec), { ...HD, fit, subtitleShift, covered }, 'auto').options['sub-pos'];
  expect(place(3840, 'ass', 'contain', -0.1)).toBe(80); // 108 of 540 lines
  expect(place(960, 'ass', 'cover', 0)).toBe(100);
  expect(place(960, 'hdmv_pgs_subtitle', 'cover', 0)).toBe(75);
  expect(place(1920, 'ass', 'contain', 0, 0.2)).toBe(80); // above the controls
  expect(place(3840, 'ass', 'contain', 0, 0.2)).toBe(100); // which lie below the picture
});
