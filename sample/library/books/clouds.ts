import type { Size } from './pictures/scenery';

/** A puff of a cloud: its middle, radius, and how white it is. */
export type Puff = [x: number, y: number, radius: number, light: number];

export interface CloudPage {
  title: string;
  lines: string[];
  sky: [red: number, green: number, blue: number];
  puffs: Puff[];
}

/** Paper of the size A5, in points. */
export const PAPER: Size = [420, 595];

export const GUIDE = {
  title: 'Clouds over the Harbour',
  author: 'Mr. Pell',
  year: 2009,
  about: 'A pocket guide to five clouds and what they want, by the retired harbour master of Port Ellery.',
};

const row = (count: number, y: number, radius: number, light: number, wobble = 0): Puff[] =>
  Array.from({ length: count }, (_, i) => [
    60 + (i * 300) / (count - 1),
    y + Math.sin(i * 2.1) * wobble,
    radius * (0.95 + 0.15 * Math.sin(i * 1.7)),
    light,
  ]);

export const CLOUD_PAGES: CloudPage[] = [
  {
    title: GUIDE.title,
    lines: ['A pocket guide', '', 'by Mr. Pell, harbour master (retired)'],
    sky: [0.38, 0.62, 0.82],
    puffs: [...row(7, 265, 42, 0.9, 8), ...row(5, 240, 46, 0.96, 14), [175, 200, 52, 1], [240, 215, 46, 1]],
  },
  {
    title: 'The Sheep',
    lines: [
      'Cumulus. Small, white and flat below.',
      '',
      'Comes out after breakfast and goes home',
      'before supper. Means no harm to anybody.',
      'If the sheep stand still, hang out the',
      'washing. If they begin to climb on each',
      'other, take it in again.',
    ],
    sky: [0.5, 0.74, 0.92],
    puffs: [
      [120, 180, 30, 1],
      [150, 165, 34, 1],
      [182, 182, 28, 1],
      [270, 250, 24, 1],
      [296, 238, 28, 1],
      [322, 252, 22, 1],
    ],
  },
  {
    title: 'The Blanket',
    lines: [
      'Stratus. Grey from one end to the other.',
      '',
      'Nothing is wrong, and nothing will',
      'happen. Good weather for letters,',
      'soup and paying bills. The gulls walk.',
    ],
    sky: [0.66, 0.7, 0.74],
    puffs: [...row(9, 170, 44, 0.84, 4), ...row(8, 215, 40, 0.78, 5), ...row(9, 255, 36, 0.73, 4)],
  },
  {
    title: 'The Feather',
    lines: [
      'Cirrus. Thin, very high, a little vain.',
      '',
      'It is made of ice and never comes down',
      'to be asked. When feathers arrive from',
      'the west, you have one day to finish',
      'whatever you are painting.',
    ],
    sky: [0.3, 0.54, 0.8],
    puffs: Array.from({ length: 26 }, (_, i) => [70 + i * 11, 240 - i * 4 - (i % 4) * 9, 3 + (i % 5) * 1.6, 0.96]),
  },
  {
    title: 'The Anvil',
    lines: [
      'Cumulonimbus. You will know it.',
      '',
      'Count the seconds between the light and',
      'the noise, and divide by three. That is',
      'how many kilometres you have left to',
      'apologise for not reading the page',
      'about the sheep.',
    ],
    sky: [0.24, 0.29, 0.4],
    puffs: [
      ...row(8, 115, 38, 0.74, 3),
      [210, 165, 76, 0.66],
      [196, 225, 66, 0.56],
      [228, 250, 60, 0.5],
      [206, 290, 46, 0.42],
    ],
  },
  {
    title: 'The One That Looks Like Something',
    lines: [
      'No Latin name.',
      '',
      'Tell somebody at once what it is. They',
      'will say that it is something else. Both',
      'of you are right for about a minute.',
      '',
      'I have seen a teapot, two bishops and my',
      'wife. Always carry this book, and leave',
      'the next page empty.',
    ],
    sky: [0.95, 0.72, 0.55],
    puffs: [
      [150, 230, 46, 1],
      [205, 235, 52, 1],
      [255, 225, 40, 1],
      [285, 185, 26, 1],
      [278, 158, 9, 1],
      [300, 160, 9, 1],
      [112, 195, 14, 1],
      [100, 172, 11, 1],
    ],
  },
];

/** The guide's first page as pieces of SVG. */
export function drawGuideCover([width]: Size): string[] {
  const { sky, puffs } = CLOUD_PAGES[0]!;
  const colour = (parts: number[]) => `rgb(${parts.map(part => Math.round(part * 255))})`;
  const circles = puffs.map(
    ([x, y, r, light]) => `<circle cx="${x}" cy="${y}" r="${r}" fill="${colour([light, light, light])}"/>`,
  );
  const sea = '<rect y="440" width="420" height="160" fill="#2c6d8c"/>';
  return [
    `<rect width="100%" height="100%" fill="${colour(sky)}"/>`,
    `<g transform="scale(${width / PAPER[0]})">${circles.join('')}${sea}</g>`,
  ];
}
