import { execFile } from 'node:child_process';
import { mkdtemp, readdir, readFile, rm, stat } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { promisify } from 'node:util';
import sharp from 'sharp';
import { afterAll, beforeAll, describe, expect, it } from 'vitest';
import type { Library } from '../catalogue/Library';
import { readRecorded } from '../recorded/readRecorded';
import { SampleClient } from '../server/SampleClient';
import { startSample } from '../server/startSample';
import type { TranscodingProfile } from './DeviceProfile';
import type { MediaSource } from './MediaSource';
import { FILM, makeTestLibrary, OLD_FILM, SONG } from './makeTestLibrary';

const run = promisify(execFile);

let folder: string;
let film: string;
let oldFilm: string;
let library: Library;
let server: Awaited<ReturnType<typeof startSample>>;
let client: SampleClient;

beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), 'sample-playback-'));
  process.env.TMPDIR = folder; // for the pieces
  library = await makeTestLibrary(folder);
  [film, oldFilm] = library.items.map(({ Path }) => Path) as [string, string];
  server = await startSample({ library });
  client = new SampleClient(server.address, 'recorder-1');
  await client.signIn();
});

afterAll(async () => {
  await server.stop();
  expect(await listPieceFolders()).toEqual([]);
  await rm(folder, { recursive: true });
});

/** Pieces and the ffmpeg that makes them end together. */
async function listPieceFolders(): Promise<string[]> {
  return (await readdir(folder)).filter(name => name.startsWith('sample-pieces-'));
}

async function askForPlayback(itemId: string, wanted: object) {
  const answer = await client.ask(`POST /Items/${itemId}/PlaybackInfo`, wanted);
  return (await answer.json()) as { MediaSources: MediaSource[]; PlaySessionId: string };
}

async function openTranscoding(itemId: string, profile: TranscodingProfile) {
  const answer = await askForPlayback(itemId, { DeviceProfile: { TranscodingProfiles: [profile] } });
  return { url: `${server.address}${answer.MediaSources[0]!.TranscodingUrl}`, playSessionId: answer.PlaySessionId };
}

/** The pictures that a player gets to see, each as a hash. */
async function watch(url: string, startSeconds = 0): Promise<string[]> {
  const start = startSeconds ? ['-ss', `${startSeconds}`] : []; // "-ss 0" makes ffmpeg drop the first pictures of HLS
  const shown = ['-map', '0:v:0', '-fps_mode', 'passthrough', '-f', 'framemd5', 'pipe:1'];
  const { stdout } = await run('ffmpeg', ['-v', 'error', ...start, '-i', url, ...shown]);
  return stdout.match(/[0-9a-f]{32}$/gm)!;
}

const TS: TranscodingProfile = {
  Type: 'Video',
  Container: 'ts',
  VideoCodec: 'h264',
  AudioCodec: 'aac',
  Protocol: 'hls',
};

describe('a film in pieces', () => {
  it('carries the picture over as it is, also after a jump', async () => {
    const { url } = await openTranscoding(FILM, TS);
    const { url: jumping } = await openTranscoding(FILM, TS);
    expect(await watch(jumping, 13)).toEqual(await watch(film, 13));
    expect(await watch(url)).toEqual(await watch(film));
  });

  it('comes as MP4 too', async () => {
    const { url } = await openTranscoding(FILM, { ...TS, Container: 'mp4' });
    expect(await watch(url)).toEqual(await watch(film));
  });

  it('is encoded for several players at once, until they have done', async () => {
    const players = await Promise.all([openTranscoding(OLD_FILM, TS), openTranscoding(OLD_FILM, TS)]);
    const [whole, rest] = await Promise.all([watch(players[0].url), watch(players[1].url, 15)]);
    expect(whole).toHaveLength((await watch(oldFilm)).length);
    const missing = (await watch(oldFilm, 15)).length - rest.length;
    expect(Math.abs(missing)).toBeLessThan(5); // its sound begins a little later than its picture

    const before = await listPieceFolders();
    const [first, second] = players.map(({ playSessionId }) => playSessionId);
    await client.ask(`DELETE /Videos/ActiveEncodings?deviceId=recorder-1&playSessionId=${first}`);
    await client.ask('POST /Sessions/Playing/Stopped', { ItemId: OLD_FILM, PlaySessionId: second, PositionTicks: 0 });
    expect(before.length - (await listPieceFolders()).length).toBe(2);
  });
});

it('encodes a song while it is sent', async () => {
  const { url } = await openTranscoding(SONG, { Type: 'Audio', Container: 'mp3', AudioCodec: 'mp3', Protocol: 'http' });
  const { stdout } = await run('ffprobe', ['-v', 'error', '-show_entries', 'stream=codec_name:packet=pts_time', url]);
  expect(stdout).toContain('codec_name=mp3');
  expect(Number(stdout.match(/(?<=pts_time=).*/g)!.at(-1))).toBeCloseTo(20, 0);
});

it('sends a file in the parts that are asked for, and a download only to those who may have it', async () => {
  const size = (await stat(film)).size;
  const path = `/Videos/${FILM}/stream.mkv?static=true`;
  const part = await fetch(server.address + path, { headers: { range: 'bytes=4-7' } });
  expect([part.status, part.headers.get('content-range')]).toEqual([206, `bytes 4-7/${size}`]);
  expect(Buffer.from(await part.arrayBuffer())).toEqual((await readFile(film)).subarray(4, 8));
  expect((await fetch(server.address + path, { headers: { range: `bytes=${size}-` } })).status).toBe(416);

  const download = `GET /Items/${FILM}/Download`;
  expect((await (await client.ask(download)).arrayBuffer()).byteLength).toBe(size);
  const child = new SampleClient(server.address);
  expect((await child.ask(download)).status).toBe(401);
  await child.signIn('mia', '');
  expect((await child.ask(download)).status).toBe(403);
});

it('gives text to each player in the format that it asks for, from beside the film and from inside', async () => {
  const read = async (track: number, format: string) => {
    const path = `/Videos/${FILM}/${FILM}/Subtitles/${track}/0/Stream.${format}`;
    return (await fetch(server.address + path)).text();
  };
  expect(await read(0, 'srt')).toContain('2\n00:00:05,000 --> 00:00:09,000\nÄpfel,\n你好\n\n');
  expect(await read(0, 'vtt')).toMatch(/^WEBVTT\n\n00:00:01.000 --> 00:00:04.000\nThe tide is out.\n\n/);
  expect(await read(0, 'ass')).toContain('0:00:05.00,0:00:09.00,Default,,0,0,0,,Äpfel,\\N你好');
  const events = JSON.parse(await read(0, 'js')).TrackEvents;
  expect(events[0]).toEqual({
    Id: '1',
    Text: 'The tide is out.',
    StartPositionTicks: 10_000_000,
    EndPositionTicks: 40_000_000,
  });
  expect(JSON.parse(await read(4, 'js')).TrackEvents.map(({ Text }: { Text: string }) => Text)).toEqual(
    events.map(({ Text }: { Text: string }) => Text),
  );
});

it('tells what belongs to a film and a song', async () => {
  const read = async (path: string) => (await client.ask(`GET ${path}`)).json();
  expect(await read(`/Videos/${FILM}/AdditionalParts`)).toMatchObject({
    Items: [{ Id: OLD_FILM, MediaSources: [{ Path: oldFilm }], UserData: { Played: false } }],
    TotalRecordCount: 1,
  });
  expect(await read(`/MediaSegments/${FILM}?includeSegmentTypes=Outro`)).toMatchObject({
    Items: [{ ItemId: FILM, Type: 'Outro', StartTicks: 150_000_000 }],
  });
  expect(await read(`/Audio/${SONG}/Lyrics`)).toEqual({ Metadata: {}, Lyrics: [{ Text: 'La', Start: 1, Cues: [] }] });
  expect((await client.ask(`GET /Videos/${FILM}/Trickplay/320/0.jpg`)).headers.get('content-type')).toBe('image/jpeg');
  expect((await client.ask(`GET /Videos/${FILM}/Trickplay/320/1.jpg`)).status).toBe(404);
});

it.each([
  ['', '*/*', 'png', 300, 450],
  ['fillWidth=100&quality=80', 'image/webp,*/*', 'webp', 100, 150],
  ['fillWidth=100&fillHeight=100', '*/*', 'png', 100, 150],
  ['maxWidth=100&maxHeight=90&format=Jpg', 'image/webp', 'jpeg', 60, 90],
  ['width=900', '*/*', 'png', 300, 450],
])('shows a picture for "%s"', async (query, accept, format, width, height) => {
  const answer = await fetch(`${server.address}/Items/${FILM}/Images/Primary?${query}`, { headers: { accept } });
  expect(answer.headers.get('content-type')).toBe(`image/${format}`);
  expect(await sharp(await answer.arrayBuffer()).metadata()).toMatchObject({ format, width, height });
});

describe('answers as a real server', () => {
  it.each(['direct', 'transcode', 'versions', 'song'])('%s', async name => {
    const recorded = readRecorded(`answers/playback-info-${name}.json`);
    const call = readRecorded('calls.json').find((call: { name: string }) => call.name === `playback-info-${name}`);
    const itemId = call.path.split('/')[2];
    const MediaSources = recorded.MediaSources.map(forgetDecision);
    server.open({ ...library, items: [{ Id: itemId, Name: 'Recorded', Type: 'Movie', MediaSources }] });

    const { UserId, ...wanted } = call.body;
    const answer = JSON.stringify(await askForPlayback(itemId, wanted));
    const { PlaySessionId } = JSON.parse(answer);
    expect(
      JSON.parse(answer.replaceAll(client.token, 'TOKEN').replaceAll(PlaySessionId, recorded.PlaySessionId)),
    ).toEqual(recorded);
  });

  /** Leaves what the library knows about the file. */
  function forgetDecision({ TranscodingUrl, TranscodingContainer, ...source }: MediaSource): MediaSource {
    const MediaStreams = source.MediaStreams.map(({ DeliveryMethod, DeliveryUrl, IsExternalUrl, ...stream }) => stream);
    return { ...source, MediaStreams: MediaStreams as MediaSource['MediaStreams'] };
  }
});
