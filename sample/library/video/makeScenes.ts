/*
 * Renders a list of scenes with a single run of ffmpeg and gives back one file per entry of the
 * list. Equal scenes and pictures are first reduced to one each; then a filter graph is built in
 * which each picture is split among the scenes that use it, and each scene ends in a label of its
 * own. The labels are mapped to numbered files, and the plan is translated back to those numbers
 * at the end.
 */
import { mkdir } from 'node:fs/promises';
import { join } from 'node:path';
import { findSource } from '../findSource';
import { runProgram } from '../runProgram';
import type { Workshop } from '../Workshop';
import { quoteForFilter } from './quoteForFilter';
import { VIDEO_CODECS, type VideoCodec } from './videoCodecs';
import { drawCut, drawPicture, type View } from './views';

/**
 * Scenes have this one length, so a scene's number times it gives its start in a film. Chapters
 * and the sheets of the time line count on that.
 */
export const SCENE_SECONDS = 8;
const FRAMES_A_SECOND = 24;
const FRAMES = SCENE_SECONDS * FRAMES_A_SECOND;

/** Eight seconds of a film: a slow look at a picture, out of the dark and back into it. */
export interface Scene extends View {
  /** A picture with transparent parts that comes and goes. */
  title?: string;
  /** Lines that come and go below each other. */
  lines?: string[];
}

interface Format {
  codec?: VideoCodec;
  /** 4K in place of 720p. */
  isLarge?: boolean;
}

/**
 * Files of the scenes, in their order. One program makes them all, as its start takes as long as half a scene, and a
 * scene that comes again is made once.
 */
export async function makeScenes(workshop: Workshop, plan: Scene[], format: Format = {}): Promise<string[]> {
  const { codec = 'h264', isLarge = false } = format;
  // The key is the JSON text, so scenes are equal only if their properties come in the same order
  // too. The Map keeps the order of first appearance, which numbers the files.
  const scenes = [...new Map(plan.map(scene => [JSON.stringify(scene), scene])).values()];
  const pictures = [...new Set(scenes.flatMap(({ picture, title }) => (title ? [picture, title] : [picture])))];
  const font = await workshop.copy(findSource('art/titles.woff'));
  const graph = [
    ...pictures.map((picture, input) => {
      // A label in a graph can be used up only once. A picture shown by scenes 0 and 3 therefore
      // becomes `[0]split=2[picture0][picture3]`.
      const uses = scenes.flatMap((scene, index) => [
        ...(scene.picture === picture ? [`[picture${index}]`] : []),
        ...(scene.title === picture ? [`[title${index}]`] : []),
      ]);
      return `[${input}]split=${uses.length}${uses.join('')}`;
    }),
    ...scenes.map((scene, index) => drawScene(scene, { index, font, size: isLarge ? 3 : 1 })),
  ].join(';');
  const encoding = ['-frames:v', String(FRAMES), '-r', String(FRAMES_A_SECOND), '-c:v', ...VIDEO_CODECS[codec]];

  const folder = await workshop.keep('scenes', [pictures, graph, encoding], async unfinished => {
    await mkdir(unfinished, { recursive: true });
    const args = ['-v', 'error', '-y', '-filter_complex_threads', '1', ...pictures.flatMap(path => ['-i', path])];
    args.push('-filter_complex', graph);
    // Options of ffmpeg hold for the next output only, so the encoding is repeated for each file.
    scenes.forEach((_, index) => {
      args.push(
        '-map',
        `[scene${index}]`,
        ...encoding,
        '-threads',
        isLarge ? '4' : '1',
        join(unfinished, `${index}.mkv`),
      );
    });
    await runProgram('ffmpeg', args);
  });
  const names = scenes.map(scene => JSON.stringify(scene));
  // A plan of A, B, A gives 0.mkv, 1.mkv and 0.mkv again.
  return plan.map(scene => join(folder, `${names.indexOf(JSON.stringify(scene))}.mkv`));
}

function drawScene(scene: Scene, { index, font, size }: { index: number; font: string; size: number }): string {
  const { title, lines = [] } = scene;
  // Repeats the one frame without end and gives frame N the time N/24. Only `-frames:v` stops it,
  // after 192 frames.
  const repeat = `loop=-1:1,settb=1/${FRAMES_A_SECOND},setpts=N`;
  const picture = [
    `[picture${index}]${drawPicture(scene, size)}`,
    `format=yuv420p,${repeat}`,
    drawCut(scene, size),
    ...lines.map((line, row) => drawLine(line, row - (lines.length - 1) / 2, font)),
    `fade=in:0:14,fade=out:${FRAMES - 14}:14`,
  ].join(',');
  if (!title) return `${picture}[scene${index}]`;
  // The title is laid over the picture after that has been faded, so it needs fades of its own. It
  // is gone at 7.2 seconds, before the picture starts to darken at frame 178.
  const fades = `scale=iw*${size}:-1,format=yuva420p,${repeat},fade=in:st=1.5:d=1.5:alpha=1,fade=out:st=${SCENE_SECONDS - 2}:d=1.2:alpha=1`;
  const overlay = `[below${index}][above${index}]overlay=(W-w)/2:(H-h)/2[scene${index}]`;
  return `${picture}[below${index}];[title${index}]${fades}[above${index}];${overlay}`;
}

/**
 * `row` counts from the middle: two lines get -0.5 and 0.5 and so move 28 pixels up and down. Row
 * 0 appears from 1.7 to 2.7 seconds, each further row 0.1 later, and they leave together from 5.8
 * to 6.8.
 */
function drawLine(line: string, row: number, font: string): string {
  const place = `x=(w-text_w)/2:y=h/2-22+${row * 56}`;
  const comesAndGoes = `alpha='clip(t-1.2-${(row + 5) * 0.1},0,1)*clip(${SCENE_SECONDS - 1.2}-t,0,1)'`;
  const letters = `fontfile=${quoteForFilter(font)}:fontsize=38:fontcolor=white`;
  return `drawtext=text=${quoteForFilter(line)}:expansion=none:${letters}:${place}:${comesAndGoes}`;
}
