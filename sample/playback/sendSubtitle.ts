import { execFile } from 'node:child_process';
import { promisify } from 'node:util';
import type { OpenCall } from '../server/Call';
import { Refusal } from '../server/Refusal';
import { findSource } from './findSource';
import { findStream, type MediaSource, type MediaStream, nameInFile } from './MediaSource';
import { nameFormat } from './planSubtitles';

const TICKS_A_MILLISECOND = 10_000;

interface Cue {
  text: string;
  startMs: number;
  endMs: number;
}

const FORMATS: Record<string, { mime: string; write(cues: Cue[]): string }> = {
  srt: { mime: 'application/x-subrip', write: writeSrt },
  vtt: { mime: 'text/vtt', write: writeVtt },
  js: { mime: 'application/json', write: writeJson },
};

/** A text track, from the film or a file beside it, in the format that the address ends on. */
export async function sendSubtitle(call: OpenCall): Promise<void> {
  const { path, response } = call;
  const source = findSource(call, path.routeItemId, path.routeMediaSourceId);
  const track = findStream(source, 'Subtitle', Number(path.routeIndex));
  if (!track?.IsTextSubtitleStream) throw Refusal.problem(404);
  const format = nameFormat(path.routeFormat);
  if (format === 'ass') {
    response.setHeader('content-type', 'text/x-ssa').end(await readTrack(source, track, 'ass'));
    return;
  }
  const { mime, write } = FORMATS[format] ?? FORMATS.srt!;
  const startMs = Number(path.routeStartPositionTicks) / TICKS_A_MILLISECOND || 0;
  const cues = readCues(await readTrack(source, track, 'srt')).filter(({ endMs }) => endMs > startMs);
  const moved = cues.map(cue => ({ ...cue, startMs: Math.max(0, cue.startMs - startMs), endMs: cue.endMs - startMs }));
  response.setHeader('content-type', mime).end(write(moved));
}

async function readTrack(source: MediaSource, track: MediaStream, format: 'srt' | 'ass'): Promise<string> {
  const [file, name] = track.IsExternal ? [track.Path!, 's:0'] : [source.Path, nameInFile(source, track)];
  const wanted = ['-v', 'error', '-nostdin', '-i', file, '-map', `0:${name}`, '-f', format, 'pipe:1'];
  return (await promisify(execFile)('ffmpeg', wanted, { maxBuffer: 2 ** 26 })).stdout;
}

/** Of SRT as ffmpeg writes it. */
function readCues(srt: string): Cue[] {
  const blocks = srt
    .replaceAll('\r', '')
    .trim()
    .split(/\n\n(?=\d+\n\d+:\d+:\d+,\d+ -->)/);
  return blocks.filter(Boolean).map(block => {
    const [, times, ...lines] = block.split('\n') as [string, string, ...string[]];
    const [startMs, endMs] = times.split(' --> ').map(readTime) as [number, number];
    return { text: lines.join('\n').trim(), startMs, endMs };
  });
}

function readTime(time: string): number {
  const [hours, minutes, seconds, milliseconds] = time.split(/[:,]/).map(Number) as [number, number, number, number];
  return ((hours * 60 + minutes) * 60 + seconds) * 1000 + milliseconds;
}

function writeTime(ms: number, mark: ',' | '.'): string {
  return new Date(ms).toISOString().slice(11, 23).replace('.', mark);
}

function writeSrt(cues: Cue[]): string {
  const blocks = cues.map(
    ({ text, startMs, endMs }, index) =>
      `${index + 1}\n${writeTime(startMs, ',')} --> ${writeTime(endMs, ',')}\n${text}\n\n`,
  );
  return blocks.join('');
}

function writeVtt(cues: Cue[]): string {
  const blocks = cues.map(
    ({ text, startMs, endMs }) => `${writeTime(startMs, '.')} --> ${writeTime(endMs, '.')}\n${text}\n\n`,
  );
  return `WEBVTT\n\n${blocks.join('')}`;
}

function writeJson(cues: Cue[]): string {
  const TrackEvents = cues.map(({ text, startMs, endMs }, index) => ({
    Id: `${index + 1}`,
    Text: text,
    StartPositionTicks: startMs * TICKS_A_MILLISECOND,
    EndPositionTicks: endMs * TICKS_A_MILLISECOND,
  }));
  return JSON.stringify({ TrackEvents });
}
