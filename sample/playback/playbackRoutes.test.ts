import { execFile } from 'node:child_process';
import { existsSync } from 'node:fs';
import { mkdtemp, readdir, readFile, rm, stat } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { afterAll, beforeAll, describe, expect, it } from 'vitest';
import { startSample } from '../server/startSample';
import type { DeviceProfile } from './DeviceProfile';
import type { MediaSource } from './MediaSource';
import { FILM, makeTestLibrary, OLD_FILM, SONG } from './makeTestLibrary';

const DEVICE = 'MediaBrowser Client="Quorvin", Device="Test", DeviceId="recorder-1", Version="1.0.0"';
const ffmpeg = promisify(execFile);

let folder: string;
let server: Awaited<ReturnType<typeof startSample>>;
let authorization: string;

beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), 'sample-playback-'));
  process.env.TMPDIR = folder;
  server = await startSample({ library: await makeTestLibrary(folder) });
  authorization = await signIn(server.address);
}, 60_000);

afterAll(async () => {
  await server.stop();
  expect(await listPieceFolders()).toEqual([]);
  await rm(folder, { recursive: true });
});

async function signIn(address: string): Promise<string> {
  const body = JSON.stringify({ Username: 'anna', Pw: 'sample' });
  const answer = await fetch(`${address}/Users/AuthenticateByName`, {
    method: 'POST',
    headers: { authorization: DEVICE },
    body,
  });
  return `${DEVICE}, Token="${((await answer.json()) as { AccessToken: string }).AccessToken}"`;
}

/** Pieces and the ffmpeg that makes them end together. */
async function listPieceFolders(): Promise<string[]> {
  return (await readdir(folder)).filter(name => name.startsWith('sample-pieces-'));
}

async function askForPlayback(itemId: string, wanted: object) {
  const url = `${server.address}/Items/${itemId}/PlaybackInfo`;
  const answer = await fetch(url, { method: 'POST', headers: { authorization }, body: JSON.stringify(wanted) });
  return (await answer.json()) as { MediaSources: MediaSource[]; PlaySessionId: string };
}

async function openTranscoding(itemId: string, profile: DeviceProfile['TranscodingProfiles'], wanted = {}) {
  const DeviceProfile = { TranscodingProfiles: profile };
  const { MediaSources, PlaySessionId } = await askForPlayback(itemId, { ...wanted, DeviceProfile });
  return { url: `${server.address}${MediaSources[0]!.TranscodingUrl}`, playSessionId: PlaySessionId };
}

/** One line for each picture that a player gets to see, with the time and a hash. */
async function watch(url: string, startSeconds = 0, ...more: string[]): Promise<string[]> {
  const start = startSeconds ? ['-ss', `${startSeconds}`] : []; // "-ss 0" makes ffmpeg drop the first pictures of HLS
  const shown = ['-map', '0:v:0', '-fps_mode', 'passthrough', ...more, '-f', 'framemd5', 'pipe:1'];
  const { stdout } = await ffmpeg('ffmpeg', ['-v', 'error', ...start, '-i', url, ...shown]);
  return stdout.split('\n').filter(line => line && !line.startsWith('#'));
}

const hashes = (lines: string[]) => lines.map(line => line.split(',').at(-1)!.trim());

const TS = { Type: 'Video', Container: 'ts', VideoCodec: 'h264', AudioCodec: 'aac', Protocol: 'hls' } as const;

it.each(['ts', 'mp4'])('carries a picture over into %s pieces, whole and after a jump', async Container => {
  const { url } = await openTranscoding(FILM, [{ ...TS, Container }]);
  const original = join(folder, "A film: what's [left].mkv");
  expect(hashes(await watch(url))).toEqual(hashes(await watch(original)));
  const { url: jumping } = await openTranscoding(FILM, [{ ...TS, Container }]);
  expect(hashes(await watch(jumping, 28, '-frames:v', '5'))).toEqual(
    hashes(await watch(original, 28, '-frames:v', '5')),
  );
});

it('encodes for several players at once, until they are done', async () => {
  const players = await Promise.all([OLD_FILM, OLD_FILM].map(id => openTranscoding(id, [TS])));
  const [whole, rest] = await Promise.all([watch(players[0]!.url), watch(players[1]!.url, 30)]);
  expect(whole).toHaveLength(960);
  expect(rest).toHaveLength(240);
  expect(await listPieceFolders()).toHaveLength(4);

  for (const { playSessionId } of players) {
    const query = `deviceId=recorder-1&playSessionId=${playSessionId}`;
    await fetch(`${server.address}/Videos/ActiveEncodings?${query}`, { method: 'DELETE', headers: { authorization } });
  }
  expect(await listPieceFolders()).toHaveLength(2);
});
