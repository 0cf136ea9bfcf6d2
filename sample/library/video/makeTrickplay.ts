/*
 * Lets ffmpeg tile small pictures of a film into numbered sheets, then derives their description
 * from constants, run time and file sizes.
 */
import { mkdir, readdir, stat } from 'node:fs/promises';
import { join } from 'node:path';
import { runProgram } from '../runProgram';
import type { Workshop } from '../Workshop';

const WIDTH = 320;
const HEIGHT = 180;
const TILES_A_SIDE = 10;
const INTERVAL_MS = 2000;

/** Small pictures of the time line, a hundred on a sheet, and what the server tells of them. */
export async function makeTrickplay(workshop: Workshop, film: string, runTimeTicks: number) {
  // Only key frames are decoded, so fps repeats a picture where they lie more than two seconds
  // apart.
  const args = [
    '-vf',
    `fps=1000/${INTERVAL_MS},scale=${WIDTH}:${HEIGHT}:flags=fast_bilinear,tile=${TILES_A_SIDE}x${TILES_A_SIDE}`,
  ];
  const folder = await workshop.keep('trickplay', [film, args], async unfinished => {
    await mkdir(unfinished, { recursive: true });
    const sheets = ['-q:v', '5', '-start_number', '0', join(unfinished, '%d.jpg')];
    await runProgram('ffmpeg', [
      '-v',
      'error',
      '-y',
      '-threads',
      '1',
      '-skip_frame',
      'nokey',
      '-i',
      film,
      '-an',
      '-sn',
      ...args,
      '-threads',
      '1',
      ...sheets,
    ]);
  });
  // Takes whatever lies in the folder as a sheet, so nothing else may be written there.
  const sizes = await Promise.all((await readdir(folder)).map(async sheet => (await stat(join(folder, sheet))).size));
  // A tick is 1/10,000 of a millisecond: 640,000,000 make 64 seconds and 32 pictures. Bandwidth
  // spreads the largest sheet over its 200 seconds, so 500,000 bytes give 20,000 bits a second.
  const info = {
    Width: WIDTH,
    Height: HEIGHT,
    TileWidth: TILES_A_SIDE,
    TileHeight: TILES_A_SIDE,
    ThumbnailCount: Math.ceil(runTimeTicks / 10_000 / INTERVAL_MS),
    Interval: INTERVAL_MS,
    Bandwidth: Math.ceil((Math.max(...sizes) * 8) / ((INTERVAL_MS / 1000) * TILES_A_SIDE ** 2)),
  };
  return { folder, info: { [WIDTH]: info } };
}
