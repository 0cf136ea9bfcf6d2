import { readdir, stat } from 'node:fs/promises';
import { dirname, join } from 'node:path';

const WIDTH = 320;
const HEIGHT = 180;
const TILES_A_SIDE = 10;
const INTERVAL_MS = 5000;

/** Sheets of small pictures, as an output of the run that joins a film. They lie beside the film. */
export function drawSheets(folder: string): string[] {
  const small = `fps=1000/${INTERVAL_MS},scale=${WIDTH}:${HEIGHT}:flags=fast_bilinear`;
  const sheet = ['-vf', `${small},tile=${TILES_A_SIDE}x${TILES_A_SIDE}`, '-q:v', '5', '-threads', '1'];
  return ['-map', '0:v', '-map_chapters', '-1', ...sheet, '-start_number', '0', join(folder, '%d.jpg')];
}

export function findSheets(film: string): string {
  return join(dirname(film), 'trickplay');
}

/** What the server tells of the small pictures of a film's time line. */
export async function describeTrickplay(film: string, runTimeTicks: number) {
  const folder = findSheets(film);
  const sizes = await Promise.all((await readdir(folder)).map(async sheet => (await stat(join(folder, sheet))).size));
  const info = {
    Width: WIDTH,
    Height: HEIGHT,
    TileWidth: TILES_A_SIDE,
    TileHeight: TILES_A_SIDE,
    ThumbnailCount: Math.ceil(runTimeTicks / 10_000 / INTERVAL_MS),
    Interval: INTERVAL_MS,
    Bandwidth: Math.ceil((Math.max(...sizes) * 8) / ((INTERVAL_MS / 1000) * TILES_A_SIDE ** 2)),
  };
  return { [WIDTH]: info };
}
