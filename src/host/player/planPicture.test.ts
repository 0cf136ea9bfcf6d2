import { expect, it } from 'vitest';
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
  const view = { width: 1049.5, height: 875, fit: 'contain', subtitleShift: 0 } as const;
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
  const { width, height } = planPicture(film(dw, dh, codec), { ...HD, fit, subtitleShift: 0 }, 'auto').size;
  expect(`${width} x ${height}`).toBe(size);
});

it('moves drawn subtitles as far as text, however flat the film is', () => {
  const view = { ...HD, fit: 'contain', subtitleShift: -0.1 } as const; // 108 lines
  const { options } = planPicture(film(3840, 1080, 'ass'), view, 'auto');
  expect(options['sub-pos']).toBe(80); // of 540
});
