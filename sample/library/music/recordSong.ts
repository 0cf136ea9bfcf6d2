/*
 * Makes one audio file from a title and a style. The song is composed and played in memory, laid
 * beside the target as raw samples, and then a single ffmpeg run adds the room, evens out the
 * loudness, and encodes it with tags and, where the format holds one, a cover. The work runs
 * inside workshop.keep, which gets a list of what the file is made from.
 */
import { writeFileSync } from 'node:fs';
import { rm } from 'node:fs/promises';
import { runProgram } from '../runProgram';
import type { Workshop } from '../Workshop';
import { composeSong } from './composeSong';
import { playSong } from './playSong';
import { SAMPLE_RATE } from './reuseMemory';
import type { Style } from './Style';

/** Raise it whenever the songs sound different, so that they are made anew. */
const TAKE = 2;

export const FORMATS = {
  mp3: {
    ending: 'mp3',
    args: ['-c:a', 'libmp3lame', '-compression_level', '7', '-b:a', '160k', '-ar', '44100'],
    holdsCover: true,
  },
  flac: { ending: 'flac', args: ['-c:a', 'flac', '-sample_fmt', 's16', '-ar', '44100'], holdsCover: true },
  alac: { ending: 'm4a', args: ['-c:a', 'alac', '-sample_fmt', 's16p', '-ar', '44100'], holdsCover: true },
  aac: { ending: 'm4a', args: ['-c:a', 'aac', '-aac_coder', 'fast', '-b:a', '160k', '-ar', '44100'], holdsCover: true },
  ogg: { ending: 'ogg', args: ['-c:a', 'libvorbis', '-q:a', '5', '-ar', '44100'], holdsCover: false },
  opus: { ending: 'opus', args: ['-c:a', 'libopus', '-compression_level', '2', '-b:a', '112k'], holdsCover: false },
};

interface Recording {
  fileName: string;
  /** The name under which the song was composed. */
  title: string;
  style: Style;
  format: keyof typeof FORMATS;
  cover: string;
  tags: Record<string, string | number>;
}

/** Plays a song, puts it into a room, and writes it with its tags and cover. */
export function recordSong(workshop: Workshop, recording: Recording): Promise<string> {
  const { fileName, title, style, cover, tags } = recording;
  const { ending, args, holdsCover } = FORMATS[recording.format];
  // Changes to describeRoom, gainOf or playSong don't show in this list by themselves, which is
  // why TAKE is part of it.
  const madeFrom = [TAKE, title, style, cover, tags, args];
  return workshop.keep(`${fileName}.${ending}`, madeFrom, async file => {
    const song = composeSong(title, style);
    const sound = playSong(song, style.air);
    const played = `${file}.pcm`;
    // No await may come between playSong and here, or another recording could overwrite the shared
    // samples. The same goes for gainOf below.
    writeFileSync(played, sound); // before the next song takes its place
    const input = [...describeInput(played), ...(holdsCover ? ['-i', cover] : [])];
    const filter = `${describeRoom(style.room)},volume=${gainOf(sound)},alimiter=limit=0.9:level=disabled[heard]`;
    // Input 0 is the sound and input 1 the cover, which is copied without encoding it again.
    const picture = holdsCover ? ['-map', '1', '-c:v', 'copy', '-disposition:v', 'attached_pic'] : [];
    const words = Object.entries(tags).flatMap(([name, value]) => ['-metadata', `${name}=${value}`]);
    const output = ['-filter_complex', filter, '-map', '[heard]', ...picture, ...args, ...words];
    await runProgram('ffmpeg', ['-v', 'error', '-y', ...input, ...output, file]);
    await rm(played);
  });
}

/** How ffmpeg reads what was played. */
export function describeInput(file: string): string[] {
  return ['-f', 'f32le', '-ar', String(SAMPLE_RATE), '-ac', '1', '-i', file];
}

/** Echoes of echoes, which reach each ear at other times. */
function describeRoom(share: number): string {
  const echo = (delays: number[], level: number) => {
    // With a share of 0.5 and a level of 0.32, four delays get 0.160, 0.131, 0.108 and 0.088.
    const levels = delays.map((_, index) => (share * level * 0.82 ** index).toFixed(3));
    return `aecho=1:1:${delays.join('|')}:${levels.join('|')}`;
  };
  const left = `${echo([23, 37, 53, 79], 0.32)},${echo([101, 173, 269, 397, 541], 0.3)}`;
  const right = `${echo([29, 41, 61, 71], 0.32)},${echo([113, 191, 251, 421, 577], 0.3)}`;
  return `asplit[one][other];[one]${left}[left];[other]${right}[right];[left][right]join=map=0.0-FL|1.0-FR`;
}

/** Makes all songs about equally loud. */
export function gainOf(sound: Float32Array): number {
  let power = 0;
  let count = 0;
  for (let i = 0; i < sound.length; i += 16) {
    power += sound[i]! ** 2;
    count++;
  }
  // Brings the root mean square, taken from every sixteenth sample, to 0.12: a song at 0.06 gets a
  // gain of 2.
  return 0.12 / Math.sqrt(power / count);
}
