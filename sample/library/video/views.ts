/** The part of a wide picture that is seen: where it starts and how it goes on, one whole pixel a frame. */
const MOVES = {
  toRight: { width: 1600, x: '40+n', y: '90' },
  toLeft: { width: 1600, x: '280-n', y: '50+n/4' },
  upwards: { width: 1840, x: '280', y: '285-n' },
  closeToRight: { width: 2560, x: '380+n', y: '420' },
  closeToLeft: { width: 2560, x: '1020-n', y: '560-n/2' },
} as const;

/** The times of a day, by what each leaves of red, green and blue. */
const LIGHTS = {
  day: [1, 1, 1],
  evening: [1, 0.82, 0.68],
  night: [0.38, 0.5, 0.78],
  dawn: [0.92, 0.84, 0.95],
  dim: [0.45, 0.45, 0.45],
  dark: [0.2, 0.2, 0.2],
} as const;

export interface View {
  picture: string;
  move: keyof typeof MOVES;
  light: keyof typeof LIGHTS;
}

/** As a filter. `size` 3 makes 4K of 720p. */
export function drawPicture({ move, light }: View, size = 1): string {
  const [red, green, blue] = LIGHTS[light];
  return `scale=${MOVES[move].width * size}:-2:flags=lanczos,colorchannelmixer=rr=${red}:gg=${green}:bb=${blue}`;
}

export function drawCut({ move }: View, size = 1): string {
  const { x, y } = MOVES[move];
  return `crop=${1280 * size}:${720 * size}:'${size}*(${x})':'${size}*(${y})'`;
}
