/*
 * Cuts a repeating soundtrack to the length of a film, fades its ends and encodes it with the
 * chosen codec.
 */
import { runProgram } from '../runProgram';
import type { Workshop } from '../Workshop';
import { AUDIO_CODECS, type AudioCodec } from './audioCodecs';
import { type Mood, makeSoundtrack } from './makeSoundtrack';

interface Sound {
  mood: Mood;
  /** Moves all notes up. */
  steps?: number;
  /**
   * Should be at least 4, as the closing fade starts that long before the end: at 60 for 64
   * seconds.
   */
  seconds: number;
  codec?: AudioCodec;
}

/** The sound of a whole film, as it goes into its file. */
export async function makeSound(workshop: Workshop, { mood, steps, seconds, codec = 'aac' }: Sound): Promise<string> {
  const soundtrack = await makeSoundtrack(workshop, mood, steps);
  const { options, filter }: { options: string[]; filter?: string } = AUDIO_CODECS[codec];
  const filters = [`afade=in:d=1,afade=out:st=${seconds - 4}:d=4`, ...(filter ? [filter] : [])].join(',');
  // `-stream_loop` must precede its input, and only `-t` ends the endless repetition.
  const args = ['-stream_loop', '-1', '-i', soundtrack, '-t', String(seconds), '-af', filters, '-c:a', ...options];
  return workshop.keep('sound.mka', args, file => runProgram('ffmpeg', ['-v', 'error', '-y', ...args, file]));
}
