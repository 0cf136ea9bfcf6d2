import { randomBytes } from 'node:crypto';
import { once } from 'node:events';
import { mkdtempSync } from 'node:fs';
import { open, rm } from 'node:fs/promises';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import { fileURLToPath } from 'node:url';
import { createBirpc } from 'birpc';
import { WebSocket } from 'ws';
import { callMessages } from '../../src/common/callMessages';
import type { HostCalls } from '../../src/platform/HostCalls';
import { runApp } from '../../tests/runApp';
import type { Figure } from './Figure';

const KILLS = 100;
const FILM_BYTES = 1024 ** 3;
/** As a good connection has it. */
const BYTES_PER_SECOND = 10_000_000;
const PIECES_PER_SECOND = 200;
const ITEM_ID = 'f'.repeat(32);
/** The film repeats it. No buffer has this length, so that a piece in the wrong place doesn't fit. */
const PATTERN = randomBytes(1_000_003);

/** A film of 1 GB comes while the app is killed a hundred times. */
export const resume: Figure = {
  name: 'resume',
  limit: 5,
  async measure() {
    const dataFolder = mkdtempSync(join(tmpdir(), 'quorvin-'));
    const film = await serveFilm();
    try {
      for (let kills = 0; kills < KILLS; kills++) await download(film.address, dataFolder, film.hasSent(kills + 1));
      await download(film.address, dataFolder);
      const twice = (100 * (film.sentBytes() - FILM_BYTES)) / FILM_BYTES;
      return { value: twice, details: `% of 1 GB came twice, with the app killed ${KILLS} times` };
    } finally {
      film.end();
      await rm(dataFolder, { recursive: true });
    }
  },
};

/** Runs the app until it has the film, or until it is killed. */
async function download(address: string, dataFolder: string, killed?: Promise<void>): Promise<void> {
  const app = runApp({ dataFolder });
  try {
    const host = connect(await app.address());
    await host.signInDownloads({ address, userId: 'anna', headers: {} });
    const film = { itemId: ITEM_ID, url: `${address}/Items/${ITEM_ID}/Download`, name: 'Film' };
    await host.startDownload({ ...film, userId: 'anna', details: '{}' });
    if (killed) {
      await killed;
      app.process.kill('SIGKILL');
      await once(app.process, 'exit');
      return;
    }
    while (!(await host.findDownload(ITEM_ID))) await setTimeout(100);
    const [{ url } = { url: '' }] = await host.listDownloads();
    await compare(fileURLToPath(url));
  } finally {
    await app.end();
  }
}

/** As the page does it. */
function connect(address: string): HostCalls {
  const socket = new WebSocket(new URL('calls', address), { origin: new URL(address).origin });
  const isOpen = once(socket, 'open');
  return createBirpc<HostCalls>(
    {},
    {
      post: async message => {
        await isOpen;
        socket.send(message);
      },
      on: receive => socket.on('message', data => receive(String(data))),
      timeout: -1,
      ...callMessages,
    },
  );
}

/** Counts what it sends. */
async function serveFilm() {
  let sentBytes = 0;
  const answer = async ({ headers }: IncomingMessage, response: ServerResponse) => {
    const [, from = '0'] = /^bytes=(\d+)-$/.exec(headers.range ?? '') ?? [];
    let place = Number(from);
    response.writeHead(place ? 206 : 200, {
      etag: '"1"',
      'content-length': FILM_BYTES - place,
      ...(place && { 'content-range': `bytes ${place}-${FILM_BYTES - 1}/${FILM_BYTES}` }),
    });
    while (place < FILM_BYTES && !response.destroyed) {
      await setTimeout(1000 / PIECES_PER_SECOND);
      if (response.writableNeedDrain) continue;
      const piece = readPattern(place, Math.min(BYTES_PER_SECOND / PIECES_PER_SECOND, FILM_BYTES - place));
      place += piece.length;
      sentBytes += piece.length;
      response.write(piece);
    }
    response.end();
  };
  const server = createServer((request, response) => void answer(request, response)).listen(0, '127.0.0.1');
  await once(server, 'listening');
  return {
    address: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    sentBytes: () => sentBytes,
    /** This many parts of the film, as many as there are kills. */
    async hasSent(parts: number): Promise<void> {
      while (sentBytes < (parts * FILM_BYTES) / (KILLS + 1)) await setTimeout(5);
    },
    end: () => server.close().closeAllConnections(),
  };
}

function readPattern(from: number, length: number): Buffer {
  const start = from % PATTERN.length;
  const piece = PATTERN.subarray(start, start + length);
  return piece.length === length
    ? piece
    : Buffer.concat([piece, readPattern(from + piece.length, length - piece.length)]);
}

async function compare(path: string): Promise<void> {
  const file = await open(path);
  let place = 0;
  for await (const bytes of file.createReadStream() as AsyncIterable<Buffer>) {
    if (!readPattern(place, bytes.length).equals(bytes)) throw new Error(`The film is another one near byte ${place}`);
    place += bytes.length;
  }
  if (place !== FILM_BYTES) throw new Error(`The film has ${place} bytes`);
}
