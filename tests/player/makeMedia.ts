import { execFile } from 'node:child_process';
import { promisify } from 'node:util';

/** Has ffmpeg write a file, from one of its own patterns or tones. */
export async function makeMedia(path: string, pattern: string, ...how: string[]): Promise<string> {
  await promisify(execFile)('ffmpeg', ['-v', 'error', '-f', 'lavfi', '-i', pattern, ...how, path]);
  return path;
}
