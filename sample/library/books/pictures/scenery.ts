import { createRandom } from '../../music/createRandom';

/** What the pictures in the sample library's books are put together from. Each is a piece of SVG. */

export function sky(top: string, bottom: string, [width, height]: Size): string {
  const name = `sky${top}${bottom}`.replaceAll('#', '-');
  const stops = `<stop stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/>`;
  const gradient = `<linearGradient id="${name}" x2="0" y2="1">${stops}</linearGradient>`;
  return `<defs>${gradient}</defs><rect width="${width}" height="${height}" fill="url(#${name})"/>`;
}

export type Size = readonly [width: number, height: number];

export function disc(x: number, y: number, radius: number, colour: string, opacity = 1): string {
  return `<circle cx="${x}" cy="${y}" r="${radius}" fill="${colour}" opacity="${opacity}"/>`;
}

export function stars(count: number, [width, height]: Size): string {
  const random = createRandom(`stars ${count}`);
  const star = () =>
    disc(random.between(0, width), random.between(0, height * 0.7), random.between(0.8, 2.6), '#fdf3d0');
  return Array.from({ length: count }, star).join('');
}

/** A line of hills from the left to the right edge, filled down to the lower one. */
export function hills(colour: string, y: number, rise: number, [width, height]: Size): string {
  const curve = `C${width * 0.2},${y - rise} ${width * 0.35},${y - rise} ${width * 0.55},${y}`;
  const next = `S${width * 0.85},${y + rise * 0.6} ${width},${y - rise * 0.5}`;
  return `<path d="M0,${y} ${curve} ${next} V${height} H0 Z" fill="${colour}"/>`;
}

export function sea(colour: string, y: number, [width, height]: Size): string {
  const random = createRandom(`sea ${y}`);
  const waves = Array.from({ length: Math.ceil((height - y) / 14) }, (_, i) => {
    const x = random.between(0, width * 0.8);
    const d = `M${x},${y + 12 + i * 14} q10,-7 20,0 t20,0 t20,0`;
    return `<path d="${d}" fill="none" stroke="#fff" stroke-width="2" opacity="0.35"/>`;
  });
  return `<rect y="${y}" width="${width}" height="${height - y}" fill="${colour}"/>${waves.join('')}`;
}

export function rain([width, height]: Size): string {
  const random = createRandom('rain');
  const drop = () => `M${random.between(0, width)},${random.between(-20, height)} l-7,26`;
  const d = Array.from({ length: Math.ceil((width * height) / 2200) }, drop).join(' ');
  return `<path d="${d}" stroke="#dfe9f5" stroke-width="2" opacity="0.6"/>`;
}

export function cloud(x: number, y: number, size: number, colour: string): string {
  const puffs = [
    [-1.1, 0.1, 0.55],
    [-0.4, -0.25, 0.75],
    [0.4, -0.1, 0.65],
    [1.05, 0.15, 0.5],
  ] as const;
  const base = `<rect x="${x - size * 1.5}" y="${y}" width="${size * 3}" height="${size * 0.65}" rx="${size * 0.32}" fill="${colour}"/>`;
  return base + puffs.map(([dx, dy, r]) => disc(x + dx * size, y + dy * size, r * size, colour)).join('');
}

/** Its string ends below; `lean` tells how the wind blows. */
export function balloon(x: number, y: number, size: number, lean = 0, colour = '#d8432f'): string {
  const string = `M0,52 q${lean * 30},30 ${lean * 12},62 t${lean * 30},60`;
  return place(
    x,
    y,
    size,
    `<path d="${string}" fill="none" stroke="#3b2b2b" stroke-width="2.5"/>
    <ellipse rx="38" ry="46" fill="${colour}"/><path d="M-8,54 L0,44 L8,54 Z" fill="${colour}"/>
    <ellipse cx="-13" cy="-17" rx="8" ry="13" fill="#fff" opacity="0.45" transform="rotate(25 -13 -17)"/>`,
  );
}

/** Stands with the feet at the given place. An arm goes up to a string. */
export function child(x: number, y: number, size: number, coat: string, hair = '#3a2a22'): string {
  return place(
    x,
    y,
    size,
    `<path d="M-8,0 V-26 M8,0 V-26" stroke="#2c2f3a" stroke-width="9" stroke-linecap="round"/>
    <path d="M0,-74 L22,-22 H-22 Z" fill="${coat}" stroke="${coat}" stroke-width="8" stroke-linejoin="round"/>
    <path d="M6,-62 L30,-96 M-6,-62 L-24,-40" stroke="${coat}" stroke-width="9" stroke-linecap="round"/>
    <circle cy="-92" r="17" fill="#f2c9a4"/><circle cx="-5" cy="-89" r="1.8"/><circle cx="6" cy="-89" r="1.8"/><path d="M-18,-92 a18,18 0 0 1 36,0 q-8,-9 -18,-9 t-18,9" fill="${hair}"/>`,
  );
}

export function house(x: number, y: number, size: number, wall: string, roof = '#7a3b2e', window = '#ffd778'): string {
  return place(
    x,
    y,
    size,
    `<rect x="-35" y="-70" width="70" height="70" fill="${wall}"/><path d="M-44,-70 L0,-112 L44,-70 Z" fill="${roof}"/>
    <rect x="-22" y="-54" width="16" height="20" fill="${window}"/><rect x="7" y="-54" width="16" height="20" fill="${window}"/>
    <rect x="-8" y="-26" width="16" height="26" fill="${roof}"/>`,
  );
}

export function ferry(x: number, y: number, size: number): string {
  const windows = [-38, -18, 2, 22]
    .map(at => `<rect x="${at}" y="-46" width="12" height="10" fill="#ffd778"/>`)
    .join('');
  return place(
    x,
    y,
    size,
    `<path d="M-90,-22 H92 L70,12 H-72 Z" fill="#d8432f"/><rect x="-52" y="-54" width="100" height="32" fill="#f6ead2"/>
    <rect x="10" y="-84" width="22" height="30" fill="#1f2c44"/><path d="M-40,-54 V-118" stroke="#1f2c44" stroke-width="5"/>${windows}`,
  );
}

export function lighthouse(x: number, y: number, size: number): string {
  return place(
    x,
    y,
    size,
    `<path d="M0,-172 L-240,-222 V-122 Z" fill="#ffe9a8" opacity="0.35"/>
    <path d="M-14,-160 H14 L24,0 H-24 Z" fill="#f6ead2"/><path d="M-17,-110 H17 L19,-80 H-19 Z M-21,-50 H21 L23,-20 H-23 Z" fill="#d8432f"/>
    <rect x="-12" y="-184" width="24" height="24" fill="#ffe9a8"/><path d="M-18,-184 L0,-204 L18,-184 Z" fill="#1f2c44"/>`,
  );
}

export function gull(x: number, y: number, size: number): string {
  const wings = '<path d="M-26,-6 Q-12,-18 0,0 Q12,-18 26,-6" fill="none" stroke="#fff" stroke-width="5"/>';
  return place(x, y, size, wings);
}

export function cat(x: number, y: number, size: number): string {
  return place(
    x,
    y,
    size,
    `<path d="M-18,0 Q-22,-40 0,-42 Q22,-40 18,0 Z M16,-4 Q44,-6 36,-34" fill="#23222b" stroke="#23222b" stroke-width="5"/>
    <circle cy="-50" r="15" fill="#23222b"/><path d="M-14,-54 L-12,-74 L-2,-62 Z M14,-54 L12,-74 L2,-62 Z" fill="#23222b"/>
    <circle cx="-5" cy="-52" r="2.5" fill="#ffd778"/><circle cx="6" cy="-52" r="2.5" fill="#ffd778"/>`,
  );
}

/** Somebody has tied it to the string. */
export function letter(x: number, y: number, size: number): string {
  return place(
    x,
    y,
    size,
    '<rect x="-18" y="-12" width="36" height="24" fill="#fffaf0" stroke="#3b2b2b" stroke-width="2"/><path d="M-18,-12 L0,3 L18,-12" fill="none" stroke="#3b2b2b" stroke-width="2"/>',
  );
}

function place(x: number, y: number, size: number, shape: string): string {
  return `<g transform="translate(${x} ${y}) scale(${size})">${shape}</g>`;
}
