import { createServer, type RequestListener } from 'node:http';
import { expect, it, vi } from 'vitest';
import { addPlace } from '../../common/placeInStream';
import { askServer } from '../http/askServer';
import { listenInTest } from '../http/listenInTest';
import { createOpening } from './createOpening';
import { createRelay } from './createRelay';

const headers = { authorization: 'MediaBrowser Token="secret"' };

it('signs in at one server only, and takes the token out of its playlists', async () => {
  const other = await open((request, response) => response.end(`elsewhere: ${request.headers.authorization}`));
  const server = await open(({ url, headers: { authorization } }, response) => {
    if (url === '/elsewhere') return response.writeHead(302, { location: other }).end();
    response
      .writeHead(200, { 'content-type': 'application/x-mpegURL' })
      .end(`${authorization}\npiece?ApiKey=secret&n=1`);
  });
  const relay = await openRelay();
  const address = relay.open(`${server}master.m3u8?ApiKey=secret`, headers);
  expect(await get(address)).toBe(`${headers.authorization}\npiece?n=1`);
  expect(await get(new URL('elsewhere', address).href)).toBe('elsewhere: undefined');
  relay.close(address);
  expect(await get(address)).toBe('');
});

it('hands out nothing that could run as a page of the app', async () => {
  const server = await open((_, response) =>
    response.writeHead(200, { 'content-type': 'text/html' }).end('<script></script>'),
  );
  const answer = await fetch((await openRelay()).open(server, {}));
  expect(answer.headers.get('content-security-policy')).toMatch(/default-src 'none'.*sandbox/);
});

it('gives up a playlist without end', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const server = await open((_, response) => {
    const write = (error?: unknown): void => {
      if (!error) response.write('#'.repeat(1024 ** 2), write); // else the reader has gone
    };
    response.writeHead(200, { 'content-type': 'audio/mpegurl' });
    write();
  });
  await expect(get((await openRelay()).open(server, {}))).rejects.toThrow();
});

it('reads a playlist of nothing but digits at once', () => {
  const begun = process.cpuUsage(); // others may keep the machine busy
  createOpening(30).learn(`#EXTM3U\n#EXTINF:${'1'.repeat(200_000)}`, '/list');
  expect(process.cpuUsage(begun).user).toBeLessThan(1_000_000);
});

it('opens a converted film that begins in the middle by what is to be seen, so that the server converts nothing else', async () => {
  const pieces = Array.from(
    { length: 50 },
    (_, index) => `#EXTINF:3.0, nodesc\npieces/${index}.ts?ApiKey=secret&n=1\n`,
  );
  const lists: Record<string, string> = { '/master': '#EXT-X-STREAM-INF:\nlist', '/list': pieces.join('') };
  const server = await open(({ url = '' }, response) => {
    const list = lists[url.split('?')[0]!];
    response.writeHead(200, { 'content-type': list ? 'application/x-mpegURL' : 'video/mp2t' }).end(list ?? url);
  });
  const relay = await openRelay();
  const read = async (place: number, ...asked: string[]) => {
    const address = addPlace(relay.open(`${server}master?a=1`, {}), place);
    await get(address);
    const answers: string[] = [];
    for (const path of ['list', ...asked]) answers.push(await get(new URL(path, address).href));
    return answers.slice(1).map(answer => /\d+(?=\.ts)/.exec(answer)?.[0]);
  };
  const [first, second, there] = ['pieces/0.ts?n=1', 'pieces/1.ts?n=1', 'pieces/40.ts?n=1'];
  expect(await read(121.5, first!, second!, there!, first!)).toEqual(['40', '41', '40', '0']);
  expect(await read(4, first!, second!)).toEqual(['0', '1']);
});

async function openRelay() {
  const address = await open((request, response) => {
    request.url = request.url!.replace('/relay', '');
    void relay.answer(request, response);
  });
  const relay = createRelay(address, askServer);
  return relay;
}

const get = (address: string) => fetch(address).then(answer => answer.text());

const open = async (answer: RequestListener) => `http://127.0.0.1:${await listenInTest(createServer(answer))}/`;
