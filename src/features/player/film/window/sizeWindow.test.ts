import { expect, it } from 'vitest';
import { sizeWindow } from './sizeWindow';

const FIRST = { left: 0, top: 0, width: 1920, height: 1080 };
const SECOND = { left: 1920, top: 0, width: 1280, height: 720 };
const WIDE = { left: 0, top: 0, width: 3840, height: 600 };

it.each([
  ['keeps the corner at the lower right of one in the middle', FIRST, [480, 270, 960, 540], [800, 450, 640, 360]],
  ['keeps the corner at the upper left', FIRST, [30, 20, 960, 540], [30, 20, 640, 360]],
  ['comes back where it sticks out', FIRST, [1700, 900, 480, 270], [1280, 720, 640, 360]],
  ['stays on a second screen', SECOND, [1930, 10, 320, 180], [1930, 10, 426, 240]],
  ['begins at the top where the screen is too low', WIDE, [0, 300, 960, 300], [0, 0, 1280, 720]],
])('%s', (_, screen, [left, top, width, height], expected) => {
  const place = { left: left!, top: top!, width: width!, height: height! };
  expect(Object.values(sizeWindow(place, screen, 1 / 3)).map(Math.trunc)).toEqual(expected);
});
