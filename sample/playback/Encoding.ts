import { type ChildProcess, spawn } from 'node:child_process';
import { EventEmitter, once } from 'node:events';
import { mkdtempSync } from 'node:fs';
import { rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createInterface } from 'node:readline';
import { listEncodingArguments } from './listEncodingArguments';
import type { EncodingPlan } from './planEncoding';
import type { Piece } from './planPieces';

/** How ffmpeg writes a piece, by its container. Each is a whole small film. */
export const PIECE_FORMATS: Record<string, string[]> = {
  aac: ['-segment_format', 'adts'],
  mkv: ['-segment_format', 'matroska'],
  mp3: ['-segment_format', 'mp3'],
  mp4: [
    ...['-segment_format', 'mp4', '-segment_format_options'],
    'movflags=frag_keyframe+empty_moov+default_base_moof+delay_moov+frag_discont',
  ],
  // Else players take the packets, which are counted anew in each piece, for damaged ones.
  ts: ['-segment_format', 'mpegts', '-segment_format_options', 'mpegts_flags=+initial_discontinuity'],
};

/** So many pieces ahead, waiting for the running ffmpeg beats starting another one. */
const WORTH_WAITING = 3;
/** A player that asks for nothing this long has gone. One that was only paused gets a new encoding. */
const IDLE_MS = 60_000;
const PAST_THE_END = 1_000_000;

/** One ffmpeg at work, from one piece to the end of the film. */
interface Run {
  process: ChildProcess;
  /** The piece that it is making. */
  at: number;
  state: 'running' | 'stopped' | 'ended';
  closed: Promise<void>;
}

/** A film in pieces, made while it plays: from the first one that is asked for, and anew after a jump. */
export class Encoding {
  readonly #plan: EncodingPlan;
  readonly #pieces: Piece[];
  readonly #container: string;
  readonly #onEnd: () => void;
  readonly #folder = mkdtempSync(join(tmpdir(), 'sample-pieces-'));
  /** The complete ones. */
  readonly #files = new Map<number, string>();
  /** Those that somebody waits for. */
  readonly #wanted: number[] = [];
  readonly #news = new EventEmitter().setMaxListeners(0);
  readonly #end = new AbortController();
  #run: Run | undefined;
  #runs = 0;
  #idle: NodeJS.Timeout | undefined;

  constructor(plan: EncodingPlan, pieces: Piece[], container: string, onEnd: () => void) {
    this.#plan = plan;
    this.#pieces = pieces;
    this.#container = container;
    this.#onEnd = onEnd;
  }

  /** The file with a piece, as soon as it is complete. */
  async find(number: number, callerSignal: AbortSignal): Promise<string> {
    const signal = AbortSignal.any([callerSignal, this.#end.signal]);
    let own: Run | undefined;
    clearTimeout(this.#idle);
    this.#wanted.push(number);
    try {
      while (!this.#files.has(number)) {
        signal.throwIfAborted();
        if (own?.state === 'ended') throw new Error(`ffmpeg made no piece ${number} of ${this.#plan.source.Path}`);
        // Others get first what they wait for: else two players that jump about would take turns for ever.
        if (!this.#wanted.some(other => this.#isComing(other))) own = this.#start(number);
        await once(this.#news, 'news', { signal });
      }
      return this.#files.get(number)!;
    } finally {
      this.#wanted.splice(this.#wanted.indexOf(number), 1);
      this.#news.emit('news');
      clearTimeout(this.#idle);
      if (this.#wanted.length === 0 && !this.#end.signal.aborted)
        this.#idle = setTimeout(() => void this.end(), IDLE_MS).unref();
    }
  }

  /** For what stands at the head of each piece, any of them will do. */
  findAny(signal: AbortSignal): Promise<string> {
    return this.find(this.#files.keys().next().value ?? this.#wanted[0] ?? 0, signal);
  }

  async end(): Promise<void> {
    clearTimeout(this.#idle);
    this.#onEnd();
    this.#end.abort();
    this.#stopRun();
    await this.#run?.closed;
    await rm(this.#folder, { recursive: true, force: true });
  }

  #isComing(number: number): boolean {
    const run = this.#run;
    return run?.state === 'running' && number >= run.at && number <= run.at + WORTH_WAITING;
  }

  #stopRun(): void {
    if (this.#run?.state !== 'running') return;
    this.#run.state = 'stopped';
    this.#run.process.kill('SIGKILL');
  }

  #start(number: number): Run {
    this.#stopRun();
    const first = Math.max(0, number - countLead(this.#plan));
    const cuts = [...this.#pieces.slice(first + 1).map(({ startSeconds }) => startSeconds), PAST_THE_END];
    const files = join(this.#folder, `${++this.#runs}-%d.${this.#container}`);
    const process = spawn(
      'ffmpeg',
      [
        ...['-v', 'error', '-nostdin', '-copyts', '-start_at_zero'],
        ...(first > 0 ? ['-ss', `${this.#pieces[first]!.startSeconds}`] : []),
        ...['-i', this.#plan.source.Path, ...listEncodingArguments(this.#plan)],
        ...(this.#plan.video && !this.#plan.video.isCopied ? ['-force_key_frames', cuts.join()] : []),
        ...['-f', 'segment', ...PIECE_FORMATS[this.#container]!, '-segment_start_number', `${first}`],
        ...['-segment_times', cuts.join(), '-segment_time_delta', '0.01'],
        ...['-segment_list', 'pipe:1', '-segment_list_type', 'csv', files],
      ],
      { stdio: ['ignore', 'pipe', 'inherit'] },
    );
    const closed = new Promise<void>(resolve => process.on('close', () => resolve()));
    const run: Run = { process, at: first, state: 'running', closed };
    // ffmpeg tells of each piece when it has closed its file.
    createInterface(process.stdout).on('line', line => {
      const made = Number(/-(\d+)\./.exec(line)![1]);
      if (made >= number) this.#files.set(made, files.replace('%d', `${made}`));
      run.at = made + 1;
      this.#news.emit('news');
    });
    process.on('error', console.error);
    process.on('close', () => {
      if (run.state === 'running') run.state = 'ended';
      this.#news.emit('news');
    });
    this.#run = run;
    return run;
  }
}

/** How many pieces ffmpeg has to begin before the wanted one. What comes of them isn't kept. */
function countLead({ video }: EncodingPlan): number {
  if (video?.isCopied) return 1; // it begins at some key frame before the wanted place
  return video?.subtitle && !video.subtitle.IsTextSubtitleStream ? 3 : 0; // one may be on the screen already
}
