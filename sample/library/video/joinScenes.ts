import { mkdir, writeFile } from 'node:fs/promises';
import { dirname, extname, join } from 'node:path';
import { runProgram } from '../runProgram';
import type { Workshop } from '../Workshop';
import { SCENE_SECONDS } from './makeScenes';
import { drawSheets, findSheets } from './trickplay';

export interface AudioTrack {
  file: string;
  language?: string;
  title?: string;
}

export interface SubtitleTrack {
  file: string;
  language: string;
  title?: string;
  isForced?: boolean;
}

interface Chapter {
  name: string;
  /** The number of the scene that it begins with. */
  scene: number;
}

interface Cut {
  /** With its ending, which names the container. */
  name: string;
  scenes: string[];
  audio: AudioTrack[];
  subtitles?: SubtitleTrack[];
  chapters?: Chapter[];
}

const CONTAINER_OPTIONS: Record<string, string[]> = {
  '.mp4': ['-movflags', '+faststart'],
  '.mpg': ['-f', 'vob'],
};

/** Else a busy ffmpeg writes the picture of a whole film first, and players have to load all of it before they start. */
const SIDE_BY_SIDE = ['-max_interleave_delta', '0'];

/**
 * A film out of scenes, sounds and subtitles that are there already: nothing is encoded again. The same run makes the
 * pictures of the time line, for which it looks at key frames only.
 */
export function joinScenes(workshop: Workshop, cut: Cut): Promise<string> {
  const { name, scenes, audio, subtitles = [], chapters = [] } = cut;
  return workshop.keep(name, [cut, SIDE_BY_SIDE, drawSheets('')], async file => {
    const list = join(dirname(file), 'scenes.txt');
    await writeFile(list, scenes.map(scene => `file '${scene.replaceAll("'", "'\\''")}'\n`).join(''));
    const marks = join(dirname(file), 'chapters.txt');
    await writeFile(marks, writeChapters(chapters, scenes.length));

    const sheets = findSheets(file);
    await mkdir(sheets, { recursive: true });

    const args = [
      '-v',
      'error',
      '-y',
      '-skip_frame',
      'nokey',
      '-threads',
      '1',
      '-f',
      'concat',
      '-safe',
      '0',
      '-i',
      list,
      '-i',
      marks,
    ];
    args.push(...[...audio, ...subtitles].flatMap(track => ['-i', track.file]));
    args.push('-map', '0:v', ...[...audio, ...subtitles].flatMap((_, index) => ['-map', String(index + 2)]));
    args.push('-map_metadata:g', '-1', '-map_chapters', '1', '-c', 'copy', ...SIDE_BY_SIDE);
    audio.forEach(({ language = 'eng', title }, index) => {
      args.push(...nameTrack(`a:${index}`, language, title), `-disposition:a:${index}`, index === 0 ? 'default' : '0');
    });
    subtitles.forEach(({ language, title, isForced }, index) => {
      args.push(...nameTrack(`s:${index}`, language, title), `-disposition:s:${index}`, isForced ? 'forced' : '0');
    });
    await runProgram('ffmpeg', [...args, ...(CONTAINER_OPTIONS[extname(name)] ?? []), file, ...drawSheets(sheets)]);
  });
}

function nameTrack(track: string, language: string, title?: string): string[] {
  return [`-metadata:s:${track}`, `language=${language}`, ...(title ? [`-metadata:s:${track}`, `title=${title}`] : [])];
}

function writeChapters(chapters: Chapter[], end: number): string {
  const written = chapters.map(({ scene, name }, index) => {
    const next = chapters[index + 1]?.scene ?? end;
    const title = name.replace(/[=;#\\]/g, '\\$&');
    return `[CHAPTER]\nTIMEBASE=1/1\nSTART=${scene * SCENE_SECONDS}\nEND=${next * SCENE_SECONDS}\ntitle=${title}\n`;
  });
  return [';FFMETADATA1\n', ...written].join('');
}
