/*
 * Draws one small JPEG per view in a single run of ffmpeg, with the view's position as the number
 * of its input and its file.
 */
import { mkdir } from 'node:fs/promises';
import { join } from 'node:path';
import { runProgram } from '../runProgram';
import type { Workshop } from '../Workshop';
import { drawCut, drawPicture, type View } from './views';

/** Single pictures of a film, in their order. */
export async function makeStills(workshop: Workshop, views: View[]): Promise<string[]> {
  const folder = await workshop.keep('stills', views, async unfinished => {
    await mkdir(unfinished, { recursive: true });
    // A picture used twice is read twice, which keeps input numbers equal to view numbers for
    // `-map` below.
    const inputs = views.flatMap(({ picture }) => ['-i', picture]);
    const outputs = views.flatMap((view, index) => [
      ...['-map', String(index), '-vf', `${drawPicture(view)},${drawCut(view)},scale=640:-1`],
      ...['-frames:v', '1', '-q:v', '3', '-threads', '1', join(unfinished, `${index}.jpg`)],
    ]);
    await runProgram('ffmpeg', ['-v', 'error', '-y', ...inputs, ...outputs]);
  });
  return views.map((_, index) => join(folder, `${index}.jpg`));
}
