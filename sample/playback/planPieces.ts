import { execFile } from 'node:child_process';
import { promisify } from 'node:util';
import type { EncodingPlan } from './planEncoding';

const PIECE_SECONDS = 3;
const TICKS_A_SECOND = 10_000_000;

/**
 * Pieces are told to begin this much before they do. After a jump, players throw away a piece whose first picture is to be
 * decoded before its time, as happens with pictures that wait for later ones.
 */
const TOLD_EARLY_SECONDS = 0.1;

export interface Piece {
  startSeconds: number;
  /** What the playlist says. */
  seconds: number;
}

const keyFrames = new Map<string, Promise<number[]>>();

/** Cuts the whole film into pieces. A picture that is carried over can only be cut where it has a key frame. */
export async function planPieces({ source, video }: EncodingPlan): Promise<Piece[]> {
  const seconds = (source.RunTimeTicks ?? 0) / TICKS_A_SECOND;
  const places = video?.isCopied
    ? await findKeyFrames(source.Path)
    : Array.from({ length: Math.ceil(seconds / PIECE_SECONDS) }, (_, index) => index * PIECE_SECONDS);
  const starts = [places[0] ?? 0];
  for (const place of places) {
    // The last piece isn't cut off so shortly before the end that nothing may be left for it.
    if (place >= starts.at(-1)! + PIECE_SECONDS && place < seconds - 1) starts.push(place);
  }
  const told = [starts[0]!, ...starts.slice(1).map(start => start - TOLD_EARLY_SECONDS)];
  return starts.map((startSeconds, index) => ({
    startSeconds,
    seconds: (told[index + 1] ?? Math.max(seconds, startSeconds)) - told[index]!,
  }));
}

function findKeyFrames(path: string): Promise<number[]> {
  const known = keyFrames.get(path) ?? readKeyFrames(path);
  keyFrames.set(path, known);
  known.catch(() => keyFrames.delete(path));
  return known;
}

async function readKeyFrames(path: string): Promise<number[]> {
  const wanted = ['-select_streams', 'v:0', '-show_entries', 'packet=pts_time,flags:format=start_time', '-of', 'json'];
  const { stdout } = await promisify(execFile)('ffprobe', ['-v', 'error', ...wanted, path], { maxBuffer: 2 ** 28 });
  const { packets, format } = JSON.parse(stdout) as {
    packets: { pts_time: string; flags: string }[];
    format: { start_time?: string };
  };
  const startSeconds = Number(format.start_time ?? 0);
  return packets.filter(({ flags }) => flags.startsWith('K')).map(({ pts_time }) => Number(pts_time) - startSeconds);
}
