import { randomBytes } from 'node:crypto';
import {
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  utimesSync,
  writeFileSync,
} from 'node:fs';
import { createServer, type IncomingHttpHeaders, type RequestListener, type ServerResponse } from 'node:http';
import { join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { expect, it, onTestFinished, vi } from 'vitest';
import type { PreferenceValue } from '../../platform/Preferences';
import { makeTestFolder } from '../../storage/makeTestFolder';
import type { AppDatabase } from '../../storage/openDatabase';
import type { Preferences } from '../../storage/openPreferences';
import { askServer } from '../http/askServer';
import { listenInTest } from '../http/listenInTest';
import { keepFolders } from './keepFolders';
import { keepOlderDownloads } from './keepOlderDownloads';
import { openDownloads } from './openDownloads';
import type { DownloadRecord } from './openRecords';

const FILM = '1'.repeat(32);
const OTHER = '2'.repeat(32);
const headers = { authorization: 'MediaBrowser Token="secret"' };
const film = randomBytes(300_000);
const otherFilm = randomBytes(300_000);
const BROKEN_OFF_AT = 200_000;

it('goes on where it was broken off, after a new start too', async () => {
  const folder = makeTestFolder();
  const server = await startServer(breakOff);
  const before = open(folder, server.address);
  await before.start(FILM);
  await expect.poll(async () => (await before.read(FILM))?.progress).toBe(BROKEN_OFF_AT / film.length);
  await before.end();

  server.answer = send(film);
  const after = open(folder, server.address);
  await after.signIn();
  await after.reaches('complete');
  expect(film.equals(readFileSync(await after.pathOf()))).toBe(true);
  expect(server.heard.at(-1)).toMatchObject({ range: `bytes=${BROKEN_OFF_AT}-`, 'if-range': '"1"', ...headers });
  expect(readFileSync(join(folder, `${FILM}.json`), 'utf8')).not.toContain('secret');
});

it('trusts nothing that was written just before the machine went down', async () => {
  const folder = makeTestFolder();
  const server = await startServer(breakOff);
  const before = open(folder, server.address);
  await before.start(FILM);
  await expect.poll(async () => (await before.read(FILM))?.trouble).toBe('unreachable');
  await before.end();
  const unfinished = `${await before.pathOf()}.part`;
  writeFileSync(unfinished, Buffer.alloc(BROKEN_OFF_AT));
  utimesSync(unfinished, 1, 1);

  server.answer = send(film);
  const after = open(folder, server.address);
  await after.signIn();
  await after.reaches('complete');
  expect(film.equals(readFileSync(await after.pathOf()))).toBe(true);
});

it.each<[string, RequestListener]>([
  ['sends whole files only', (_, response) => send(film)({ headers: {} }, response)],
  ['has another file of the same size', send(otherFilm, '"2"')],
  [
    'has another one, and sends parts of it all the same',
    ({ headers: { range } }, response) => send(otherFilm, '"2"')({ headers: { range, 'if-range': '"2"' } }, response),
  ],
  ['has a shorter file', send(film.subarray(0, 1000), '"2"')],
  [
    'has a shorter file, and says only that',
    ({ headers: { range } }, response) =>
      range ? response.writeHead(416).end() : send(film.subarray(0, 1000), '"2"')({ headers: {} }, response),
  ],
])('never mixes two files when the server %s', async (_, answer) => {
  const server = await startServer(breakOff);
  const downloads = open(makeTestFolder(), server.address);
  await downloads.start(FILM);
  await expect.poll(async () => (await downloads.read(FILM))?.trouble).toBe('unreachable');

  server.answer = answer;
  await downloads.calls.resumeDownload(FILM);
  await downloads.reaches('complete');
  const whole = await fetch(server.address).then(response => response.arrayBuffer());
  expect(readFileSync(await downloads.pathOf()).equals(Buffer.from(whole))).toBe(true);
});

it.each<[string, string, RequestListener]>([
  ['waiting', 'signedOut', (_, response) => response.writeHead(401).end()],
  ['failed', 'forbidden', (_, response) => response.writeHead(403).end()],
  ['failed', 'missing', (_, response) => response.writeHead(404).end('{}')],
  ['waiting', 'unreachable', (_, response) => response.writeHead(503, { 'retry-after': '5' }).end()],
  ['waiting', 'unreachable', (_, response) => response.writeHead(200, { 'content-type': 'text/html' }).end('Welcome')],
  ['failed', 'full', (_, response) => response.writeHead(200, { 'content-length': 1e15 }).write('a')],
])('is %s, for it is %s, and shows no file', async (status, trouble, answer) => {
  const closed = vi.fn();
  const { address } = await startServer((request, response) => answer(request, response.on('close', closed)));
  const downloads = open(makeTestFolder(), address);
  await downloads.start(FILM);
  await expect.poll(() => downloads.read(FILM)).toMatchObject({ status, trouble });
  expect(existsSync(await downloads.pathOf())).toBe(false);
  await expect.poll(() => closed).toHaveBeenCalled();
});

it('says of none that the server is away once something comes from it', async () => {
  const server = await startServer((_, response) => response.writeHead(503).end());
  const downloads = open(makeTestFolder(), server.address);
  for (const id of [FILM, OTHER]) {
    await downloads.start(id);
    await expect.poll(() => downloads.read(id)).toMatchObject({ status: 'waiting', trouble: 'unreachable' });
  }
  server.answer = (_, response) => response.writeHead(200, { 'content-length': film.length }).write('a');
  await downloads.calls.resumeDownload(FILM);
  await expect.poll(() => downloads.read(OTHER)).toMatchObject({ status: 'waiting', trouble: undefined });
});

it('tells the sign-in to its own server only', async () => {
  const other = await startServer(send(film));
  const server = await startServer((_, response) => response.writeHead(302, { location: other.address }).end());
  const folder = makeTestFolder();
  const downloads = open(folder, server.address);
  await downloads.start(FILM);
  await downloads.reaches('complete');
  expect(other.heard).toHaveLength(1);
  expect(other.heard[0]!.authorization).toBeUndefined();

  const url = `${other.address}Items/${OTHER}/Download`;
  const record = { userId: 'ada', url, name: 'A trap', details: '', startedAt: 0 };
  writeFileSync(join(folder, `${OTHER}.json`), JSON.stringify(record));
  const next = open(folder, server.address);
  await next.signIn();
  await expect.poll(() => next.read(OTHER)).toMatchObject({ status: 'complete' });
  expect(other.heard.filter(({ authorization }) => authorization)).toEqual([]);
});

it('fetches one after the other, around those that are paused', async () => {
  const answers: ServerResponse[] = [];
  const server = await startServer((_, response) => void answers.push(response));
  const downloads = open(makeTestFolder(), server.address);
  const ids = ['a', 'b', 'c', 'd'].map(digit => digit.repeat(32));
  for (const id of ids) await downloads.start(id);
  const statuses = async () => (await downloads.calls.listDownloads()).map(({ status }) => status);
  expect(await statuses()).toEqual(['running', 'waiting', 'waiting', 'waiting']);

  await downloads.calls.pauseDownload(ids[0]!);
  expect(await statuses()).toEqual(['paused', 'running', 'waiting', 'waiting']);
  await downloads.calls.deleteDownload(ids[1]!);
  expect(await statuses()).toEqual(['paused', 'running', 'waiting']);
  await downloads.calls.signInDownloads();
  expect(await statuses()).toEqual(['paused', 'waiting', 'waiting']);
  expect(await downloads.read(ids[3]!)).toMatchObject({ trouble: 'signedOut' });
});

it('goes on once its folder is there again', async () => {
  const folder = join(makeTestFolder(), 'disk');
  mkdirSync(folder);
  const server = await startServer(breakOff);
  const downloads = open(folder, server.address);
  await downloads.start(FILM);
  await expect.poll(async () => (await downloads.read(FILM))?.trouble).toBe('unreachable');
  rmSync(folder, { recursive: true });
  await expect(downloads.calls.resumeDownload(FILM)).rejects.toThrow();

  mkdirSync(folder);
  server.answer = send(film);
  await downloads.calls.resumeDownload(FILM);
  await downloads.reaches('complete');
});

it('leaves what there is where it is when another folder is chosen, and waits for a disk that is away', async () => {
  const [own, disk, away] = [makeTestFolder(), makeTestFolder(), `${makeTestFolder()}/away`];
  const { address } = await startServer(send(film));
  const preferences = keep();
  const report = vi.fn();
  writeFileSync(join(own, 'file'), '');
  const openBoth = () => open(own, address, { folders: keepFolders(own, preferences), report });
  const before = openBoth();
  await before.start(FILM);
  await before.reaches('complete');
  await before.calls.checkDownloadFolder(disk);
  for (const wrong of ['file', 'away/folder'])
    await expect(before.calls.checkDownloadFolder(join(own, wrong))).rejects.toMatchObject({ trouble: 'noFolder' });
  preferences.store('downloadFolder', disk);
  await before.start(OTHER);
  await expect
    .poll(() => before.read(OTHER))
    .toMatchObject({ status: 'complete', url: `${pathToFileURL(disk)}/${OTHER}/Night%20train` });
  preferences.store('downloadFolder', '');

  renameSync(disk, away);
  const after = openBoth();
  expect((await after.calls.listDownloads()).map(({ itemId }) => itemId)).toEqual([FILM]);
  expect(report).toHaveBeenCalledWith(expect.objectContaining({ kind: 'noAccess', about: disk }));
  renameSync(away, disk);
  expect(await after.calls.listDownloads()).toHaveLength(2);
});

it('fetches files to another folder while the disk from before is away', async () => {
  const folder = makeTestFolder();
  const { address } = await startServer(send(film));
  const preferences = keep();
  const downloads = open(folder, address, { folders: keepFolders(folder, preferences) });
  for (const name of ['downloadFolder', 'downloadFolders']) preferences.store(name, join(folder, 'away'));
  await expect(downloads.calls.listDownloads()).rejects.toMatchObject({ kind: 'noAccess' });
  expect(await downloads.calls.findDownload(FILM)).toBeUndefined();

  preferences.store('downloadFolder', '');
  await downloads.start(FILM);
  await downloads.reaches('complete');
});

it('knows the place of each user, and that of older versions', async () => {
  const folder = makeTestFolder();
  mkdirSync(join(folder, FILM));
  writeFileSync(join(folder, FILM, 'Night train'), film);
  const row = { itemId: FILM, lastKnownPosition: 5000, metaData: '{"downloadedByUserId":"ada"}' };
  const itemMeta = { select: async () => [row], delete: async () => 1 } as unknown as AppDatabase['itemMeta'];
  const { calls, read } = open(folder, '', { older: keepOlderDownloads({ itemMeta }) });
  const ada = { userId: 'ada', positionTicks: 50_000_000 };
  expect(await read(FILM)).toMatchObject({ status: 'complete', places: [ada] });
  expect(await calls.readDownloadDetails([FILM])).toEqual([{ itemId: FILM, details: row.metaData }]);

  for (const [userId, isHidden] of [
    ['ada', false],
    ['tom', true],
  ] as const) {
    await calls.signInDownloads({ address: '', userId, headers, limitedTo: [userId] });
    expect(await read(FILM)).toMatchObject({ isHidden });
  }
  await calls.signInDownloads();

  const tom = { userId: 'tom', positionTicks: 7, leftAtMs: 1 };
  for (const place of [{ ...tom, positionTicks: 3 }, tom]) await calls.keepDownloadPlace(FILM, place);
  expect((await read(FILM))?.places).toEqual([expect.objectContaining(ada), tom]);
});

it('keeps the place of a film with each of its versions, so that it outlives any of them', async () => {
  const { calls, read } = open(makeTestFolder(), '');
  const file = { userId: 'ada', url: '', name: 'Night train', details: '{}' };
  const another = '3'.repeat(32);
  for (const itemId of [FILM, another]) await calls.startDownload({ ...file, itemId });
  await calls.startDownload({ ...file, itemId: OTHER, versionOf: FILM });
  const place = { userId: 'ada', positionTicks: 7, leftAtMs: 1 };
  await calls.keepDownloadPlace(FILM, place);
  expect(await Promise.all([FILM, OTHER, another].map(async id => (await read(id))?.places))).toEqual([
    [place],
    [place],
    undefined,
  ]);
});

it('keeps from a limited user what others have downloaded, but for the places, until they have started it too', async () => {
  const folder = makeTestFolder();
  const { address } = await startServer(send(film));
  const { calls, ...downloads } = open(folder, address);
  await downloads.start(FILM);
  await downloads.reaches('complete');
  const signIn = (userId: string, limitedTo?: string[]) =>
    calls.signInDownloads({ address, userId, headers, limitedTo });
  const start = (userId: string) =>
    calls.startDownload({
      itemId: FILM,
      userId,
      url: `${address}Items/${FILM}/Download`,
      name: 'Other',
      details: '{}',
    });
  const isHere = async () => {
    const [listed, file] = [await downloads.read(FILM), await calls.findDownload(FILM)];
    const { length } = await calls.readDownloadDetails([FILM]);
    expect([!listed?.isHidden, length > 0]).toEqual([file !== undefined, file !== undefined]);
    return file !== undefined;
  };

  await signIn('kid', ['kid']);
  expect(await isHere()).toBe(false);
  await calls.deleteDownload(FILM);
  const place = { userId: 'ada', positionTicks: 7, leftAtMs: 1 };
  await calls.keepDownloadPlace(FILM, place);
  expect((await downloads.read(FILM))?.places).toEqual([place]);
  await start('kid');
  expect(await isHere()).toBe(true);
  await calls.deleteDownload(FILM);
  expect(await isHere()).toBe(false);

  await signIn('ada at another server', ['ada', 'ada at another server']);
  expect(await isHere()).toBe(true);
  await signIn('tom');
  expect(await isHere()).toBe(true);
  await calls.signInDownloads();
  expect(await isHere()).toBe(true);
  await signIn('ada at another server', ['ada', 'ada at another server']);
  await calls.deleteDownload(FILM);
  expect(readdirSync(folder)).toEqual([]);
});

it('leaves an unfinished download to whoever began it when a limited user who went on with it cancels', async () => {
  const server = await startServer(breakOff);
  const { calls, ...downloads } = open(makeTestFolder(), server.address);
  await downloads.start(FILM);
  await expect.poll(async () => (await downloads.read(FILM))?.trouble).toBe('unreachable');
  await calls.signInDownloads({ address: server.address, userId: 'kid', headers, limitedTo: ['kid'] });
  const url = `${server.address}Items/${FILM}/Download`;
  await calls.startDownload({ itemId: FILM, userId: 'kid', url, name: 'Night train', details: '{}' });
  await calls.deleteDownload(FILM);
  expect(await downloads.read(FILM)).toMatchObject({ status: 'waiting', isHidden: true });
  server.answer = send(film);
  await downloads.signIn();
  await downloads.reaches('complete');
});

it('keeps subtitles beside their film, which can be found again without its record, and deletes them with it', async () => {
  const folder = makeTestFolder();
  const { address } = await startServer(send(film));
  const downloads = open(folder, address);
  await downloads.start(FILM);
  await downloads.calls.keepDownloadSubtitles(FILM, 3, 'Äpfel');
  await downloads.reaches('complete');
  expect(await downloads.calls.readDownloadSubtitles(FILM, 4)).toBeUndefined();

  rmSync(join(folder, `${FILM}.json`));
  const { calls, read } = open(folder, address);
  expect((await read(FILM))?.url).toMatch(/Night%20train$/);
  expect(await calls.readDownloadSubtitles(FILM, 3)).toBe('Äpfel');
  await calls.deleteDownload(FILM);
  expect(readdirSync(folder)).toEqual([]);
});

it('finds a whole file again whose record is damaged, and misses one that was removed', async () => {
  const folder = makeTestFolder();
  const { address } = await startServer(send(film));
  const downloads = open(folder, address);
  await downloads.start(FILM);
  await downloads.reaches('complete');

  const record = readFileSync(join(folder, `${FILM}.json`));
  for (const damaged of ['{}', `{"name":"x"${' '.repeat(5_000_000)}}`]) {
    writeFileSync(join(folder, `${FILM}.json`), damaged);
    expect(await open(folder, address).read(FILM)).toMatchObject({ status: 'complete', isUnknown: true });
  }
  const repaired = open(folder, address);
  await repaired.start(FILM);
  expect(await repaired.read(FILM)).toMatchObject({ status: 'complete', isUnknown: false });
  writeFileSync(join(folder, `${FILM}.json`), record);
  renameSync(join(folder, FILM), join(folder, 'away'));
  expect(await downloads.calls.findDownload(FILM)).toBeUndefined();
  renameSync(join(folder, 'away'), join(folder, FILM));
  expect(await downloads.calls.findDownload(FILM)).toMatch(/^file:/);
  rmSync(join(folder, FILM), { recursive: true });
  expect(await downloads.calls.findDownload(FILM)).toBeUndefined();
  for (const each of [downloads, open(folder, address)])
    expect(await each.read(FILM)).toMatchObject({ status: 'failed', trouble: 'noFolder' });
  expect(readdirSync(folder)).toEqual([`${FILM}.json`]);
});

function open(folder: string, address: string, more: Partial<Parameters<typeof openDownloads>[0]> = {}) {
  const folders = keepFolders(folder, keep());
  const older = { complete: async (record: DownloadRecord) => record, forget: async () => {} };
  const usual = { folders, older, ask: askServer, tell: async () => {}, report() {} };
  const { calls, end } = openDownloads({ ...usual, ...more });
  onTestFinished(end);
  const signIn = () => calls.signInDownloads({ address, userId: 'ada', headers });
  const read = async (id: string) => (await calls.listDownloads()).find(({ itemId }) => itemId === id);
  return {
    calls,
    end,
    signIn,
    read,
    async start(itemId: string) {
      await signIn();
      const url = `${address}Items/${itemId}/Download`;
      await calls.startDownload({ itemId, userId: 'ada', url, name: 'Night train', details: '{}' });
    },
    pathOf: async () => fileURLToPath((await read(FILM))!.url),
    reaches: (status: string) => expect.poll(() => read(FILM)).toMatchObject({ status }),
  };
}

/** Preferences that last as long as the test. */
function keep(): Preferences {
  const values: Record<string, PreferenceValue> = {};
  return { all: () => values, store: (key, value) => void Object.assign(values, { [key]: value }) };
}

async function startServer(answer: RequestListener) {
  const heard: IncomingHttpHeaders[] = [];
  const server = createServer((request, response) => {
    heard.push(request.headers);
    started.answer(request, response);
  });
  const started = { answer, heard, address: `http://127.0.0.1:${await listenInTest(server)}/` };
  return started;
}

/** As a server does that knows everything about parts. */
function send(file: Buffer, etag = '"1"') {
  return ({ headers }: { headers: IncomingHttpHeaders }, response: ServerResponse): void => {
    const [, from] = /^bytes=(\d+)-$/.exec(headers.range ?? '') ?? [];
    if (!from || headers['if-range'] !== etag) {
      return void response.writeHead(200, { etag, 'content-length': file.length }).end(file);
    }
    const range = `bytes ${from}-${file.length - 1}/${file.length}`;
    response.writeHead(206, { etag, 'content-range': range }).end(file.subarray(Number(from)));
  };
}

function breakOff(_: unknown, response: ServerResponse): void {
  response.writeHead(200, { etag: '"1"', 'content-length': film.length });
  response.write(film.subarray(0, BROKEN_OFF_AT), () => setTimeout(() => response.destroy(), 50));
}
