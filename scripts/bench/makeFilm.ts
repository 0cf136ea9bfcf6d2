import { execFile } from 'node:child_process';
import { rm } from 'node:fs/promises';
import { promisify } from 'node:util';
import type { Item } from '../../sample/catalogue/Library';
import { findCacheFolder } from '../../sample/library';
import { createItem } from '../../sample/library/createItem';
import { describeMedia } from '../../sample/library/describeMedia';
import { Workshop } from '../../sample/library/Workshop';

export interface FilmPlan {
  name: string;
  size: string;
  framesPerSecond: number;
  /** For ffmpeg. */
  codec: readonly string[];
  /** How often the lamp goes on, and for how long. */
  lamp?: { everySeconds: number; seconds: number };
}

const MADE_SECONDS = 4;
const ROUNDS = 8;
const LAMP = 'drawbox=w=iw/8:h=ih/8:t=fill';
const BEEP = 'if(lt(mod(t,1),0.1),sin(2000*t),0)';

const SHORT_FLASHES = { everySeconds: 1, seconds: 0.2 };

/**
 * Half a minute of moving shapes, or more. A lamp in the corner goes on at each full second, and a tone ends the silence,
 * which is made of zeros.
 */
export async function makeFilm({
  name,
  size,
  framesPerSecond,
  codec,
  lamp: { everySeconds, seconds } = SHORT_FLASHES,
}: FilmPlan): Promise<Item> {
  const picture = [
    `testsrc2=s=${size}:r=${framesPerSecond}`,
    `${LAMP}:c=black`,
    `${LAMP}:c=white:enable='lt(mod(t,${everySeconds}),${seconds})'`,
  ];
  const inputs = ['-f', 'lavfi', '-i', picture.join(), '-f', 'lavfi', '-i', `aevalsrc='${BEEP}|0':s=48000`];
  const how = [...inputs, '-t', String(Math.max(MADE_SECONDS, everySeconds)), '-c:v', ...codec, '-c:a', 'flac'];
  const path = await workshop.keep(`${name}.mkv`, [how, ROUNDS], async unfinished => {
    const part = `${unfinished}.part.mkv`;
    await run('ffmpeg', ['-v', 'error', '-y', ...how, part]);
    const repeat = ['-stream_loop', String(ROUNDS - 1), '-i', part, '-c', 'copy', '-f', 'matroska'];
    await run('ffmpeg', ['-v', 'error', '-y', ...repeat, unfinished]);
    await rm(part);
  });
  const source = await describeMedia(workshop, path, { id: '' });
  const { RunTimeTicks, MediaStreams } = source;
  const item = createItem(name, { Name: name, Type: 'Movie', IsFolder: false, MediaType: 'Video', RunTimeTicks });
  return { ...item, Path: path, MediaSources: [{ ...source, Id: item.Id }], MediaStreams };
}

const run = promisify(execFile);
const workshop = new Workshop(findCacheFolder());
