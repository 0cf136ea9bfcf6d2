import {
  balloon,
  cat,
  child,
  cloud,
  disc,
  ferry,
  gull,
  hills,
  house,
  letter,
  lighthouse,
  rain,
  type Size,
  sea,
  sky,
  stars,
} from './pictures/scenery';

type Panel = (size: Size) => string[];

const PAGE: Size = [800, 1200];
const MARGIN = 36;
const GUTTER = 18;

/** "The Balloon Post": a story without words. Pages of rows of panels. */
const PAGES: Panel[][][] = [
  [
    [
      size => [
        sky('#16294a', '#e98f5a', size),
        stars(60, size),
        disc(520, 330, 120, '#fdf0cf'),
        sea('#1d4a6b', 820, size),
        lighthouse(140, 840, 1.6),
        ferry(520, 880, 1.3),
        balloon(360, 430, 2.1, 1),
        letter(402, 790, 1.7),
      ],
    ],
  ],
  [
    [
      size => [
        sky('#8fc7ea', '#e8f4fb', size),
        cloud(560, 100, 45, '#fff'),
        hills('#8dbb6a', 330, 60, size),
        hills('#6a9f57', 400, 30, size),
        house(560, 380, 1, '#f3e3c3'),
        balloon(214, 160, 1),
        child(184, 430, 1.1, '#2d6da3'),
      ],
    ],
    [
      size => [sky('#8fc7ea', '#e8f4fb', size), balloon(150, 170, 1.5, 1), letter(206, 420, 1.6)],
      size => [
        sky('#8fc7ea', '#e8f4fb', size),
        hills('#6a9f57', 440, 40, size),
        balloon(240, 110, 0.9, -1),
        child(110, 470, 1.5, '#2d6da3'),
      ],
    ],
  ],
  [
    [
      size => [
        sky('#a9d3ee', '#f8ead2', size),
        ...[60, 170, 290, 400, 520, 640].map((x, i) =>
          house(x, 470, 1.2 + (i % 2) * 0.25, i % 2 ? '#e8c9a0' : '#d9dfe4'),
        ),
        '<rect y="470" width="100%" height="200" fill="#b8a58c"/>',
        balloon(380, 130, 1, 1),
      ],
    ],
    [
      size => [
        sky('#f2c58e', '#f8ead2', size),
        house(180, 620, 3.2, '#d9dfe4'),
        cat(186, 268, 1.3),
        balloon(282, 90, 0.8, 1),
      ],
      size => [sky('#f2c58e', '#f8ead2', size), cat(170, 540, 4), balloon(290, 70, 0.5, 1)],
    ],
  ],
  [
    [
      size => [
        sky('#4c5d73', '#93a3b3', size),
        cloud(240, 90, 90, '#39475a'),
        cloud(520, 70, 80, '#2f3b4c'),
        balloon(370, 260, 1, -1),
        rain(size),
      ],
    ],
    [size => [sky('#33415a', '#66788e', size), balloon(360, 180, 1.5, 1), rain(size), rain(size)]],
    [
      size => [
        sky('#4c5d73', '#b5c3cf', size),
        '<path d="M0,90 H728 V150 Q560,150 540,320 H180 Q160,150 0,150 Z" fill="#4b4440"/>',
        sea('#3f6377', 300, size),
        balloon(360, 200, 0.7),
      ],
    ],
  ],
  [
    [
      size => [
        sky('#0c1730', '#2f4a78', size),
        stars(120, size),
        disc(520, 280, 110, '#fdf0cf'),
        balloon(230, 280, 2.1, 1),
        hills('#0a1122', 1040, 40, size),
        ...[120, 250, 600].map(x => house(x, 1060, 0.7, '#1b2740', '#0a1122')),
      ],
    ],
  ],
  [
    [
      size => [
        sky('#f0a06a', '#fbe3b8', size),
        disc(360, 330, 70, '#fff3cf'),
        sea('#2c6d8c', 330, size),
        balloon(160, 130, 0.9, 1),
      ],
    ],
    [
      size => [
        sky('#9fd0ea', '#e8f4fb', size),
        gull(90, 110, 1.6),
        gull(240, 70, 1),
        gull(270, 250, 1.9),
        balloon(160, 230, 1, -1),
      ],
      size => [sky('#9fd0ea', '#e8f4fb', size), gull(160, 120, 4), letter(160, 250, 2.6)],
    ],
  ],
  [
    [
      size => [
        sky('#9fd0ea', '#f6efe0', size),
        sea('#2c6d8c', 420, size),
        ferry(440, 440, 1.7),
        balloon(180, 120, 0.9, 1),
        gull(600, 120, 1.2),
      ],
    ],
    [
      size => [
        sky('#9fd0ea', '#f6efe0', size),
        sea('#2c6d8c', 430, size),
        ferry(380, 440, 2.2),
        balloon(250, 60, 0.8, 0.9),
      ],
    ],
  ],
  [
    [
      size => [
        sky('#16294a', '#6d5b86', size),
        stars(50, size),
        sea('#1d3a5b', 390, size),
        lighthouse(610, 400, 1.5),
        ferry(250, 420, 1),
        balloon(190, 200, 0.6, 0.5),
      ],
    ],
    [
      size => [
        sky('#f0a06a', '#fbe3b8', size),
        ...[70, 180, 290].map((x, i) => house(x, 430, 1.1, ['#e7b9a0', '#a9c7c9', '#f0dca8'][i]!)),
        sea('#2c6d8c', 430, size),
      ],
      size => [sky('#f0a06a', '#fbe3b8', size), ferry(150, 480, 2.4), balloon(70, 90, 1, 0.3)],
    ],
  ],
  [
    [
      size => [
        sky('#bfe0f0', '#fdf3df', size),
        house(590, 400, 1.7, '#a9c7c9'),
        '<rect y="400" width="100%" height="200" fill="#b8a58c"/>',
        balloon(288, 190, 1),
        child(254, 470, 1.2, '#c8862f', '#8a3f1d'),
      ],
    ],
    [
      size => [sky('#fdf3df', '#f4dfbd', size), letter(170, 260, 6)],
      size => [sky('#fdf3df', '#f4dfbd', size), child(170, 560, 4, '#c8862f', '#8a3f1d')],
    ],
  ],
  [
    [
      size => [
        sky('#bfe0f0', '#fdf3df', size),
        sea('#2c6d8c', 420, size),
        balloon(290, 170, 1, -1),
        balloon(400, 130, 1, -1, '#e0a92f'),
        letter(270, 350, 1),
        letter(382, 308, 1),
      ],
    ],
    [
      size => [
        sky('#8fc7ea', '#e8f4fb', size),
        hills('#8dbb6a', 360, 60, size),
        hills('#6a9f57', 430, 30, size),
        house(560, 410, 1, '#f3e3c3'),
        balloon(330, 110, 0.9, -1),
        balloon(420, 80, 0.9, -1, '#e0a92f'),
        child(200, 470, 1.2, '#2d6da3'),
      ],
    ],
  ],
];

/** The pages as pieces of SVG. */
export function listComicPages(): { size: Size; pieces: string[] }[] {
  return PAGES.map(rows => {
    const height = (PAGE[1] - 2 * MARGIN - (rows.length - 1) * GUTTER) / rows.length;
    const panels = rows.flatMap((row, line) => {
      const width = (PAGE[0] - 2 * MARGIN - (row.length - 1) * GUTTER) / row.length;
      return row.map((panel, column) => {
        const place = `x="${MARGIN + column * (width + GUTTER)}" y="${MARGIN + line * (height + GUTTER)}"`;
        const frame = `<rect width="${width}" height="${height}" fill="none" stroke="#241f1c" stroke-width="8"/>`;
        return `<svg ${place} width="${width}" height="${height}">${panel([width, height]).join('')}${frame}</svg>`;
      });
    });
    return { size: PAGE, pieces: ['<rect width="800" height="1200" fill="#fbf6ea"/>', ...panels] };
  });
}
