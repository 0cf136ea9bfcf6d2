import { readdir, stat } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { SCENE_SECONDS } from './makeScenes';

const WIDTH = 320;
const HEIGHT = 180;
/** Few rows, as empty ones take longer to write than all else of a film. */
const COLUMNS = 10;
const ROWS = 3;
const INTERVAL_MS = 5000;

/** Sheets of small pictures, as an output of the run that joins a film. They lie beside the film. */
export function drawSheets(folder: string): string[] {
  const isLight = `gt(mod(t\\,${SCENE_SECONDS})\\,1)`; // scenes begin in the dark
  const small = `select=${isLight},fps=1000/${INTERVAL_MS}:start_time=0,tpad=stop=1:stop_mode=clone,scale=${WIDTH}:${HEIGHT}:flags=fast_bilinear`;
  const sheet = ['-vf', `${small},tile=${COLUMNS}x${ROWS}`, '-q:v', '5', '-threads', '1'];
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
    TileWidth: COLUMNS,
    TileHeight: ROWS,
    ThumbnailCount: Math.ceil(runTimeTicks / 10_000 / INTERVAL_MS),
    Interval: INTERVAL_MS,
    Bandwidth: Math.ceil((Math.max(...sizes) * 8) / ((INTERVAL_MS / 1000) * COLUMNS * ROWS)),
  };
  return { [WIDTH]: info };
}
