import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:http';
import { createServer as createSecureServer } from 'node:https';
import { createServer as createPlainServer } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Readable } from 'node:stream';
import { text } from 'node:stream/consumers';
import { rootCertificates } from 'node:tls';
import { gzipSync } from 'node:zlib';
import { expect, it, onTestFinished, vi } from 'vitest';
import type { ServerRequest } from '../../platform/Requests';
import { askOnce } from './askOnce';
import { listenInTest } from './listenInTest';
import { testCertificate } from './testCertificate';

it('trusts the certificates that the system trusts, also one that was added a moment ago', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'quorvin-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const authorities = join(folder, 'authorities.pem');
  writeFileSync(authorities, rootCertificates[0]!);
  vi.stubEnv('SSL_CERT_FILE', authorities);

  const port = await listenInTest(createSecureServer(testCertificate, (_, response) => response.end('safe')));
  await expect(ask(`https://127.0.0.1:${port}`)).rejects.toMatchObject({ code: 'DEPTH_ZERO_SELF_SIGNED_CERT' });
  writeFileSync(authorities, testCertificate.cert);
  expect(await ask(`https://127.0.0.1:${port}`)).toBe('safe');
});

it('asks again when the server has just closed a connection that was kept for it', async () => {
  const server = createServer((request, response) => {
    if (request.socket.bytesWritten > 0) return request.socket.destroy();
    response.end(request.url);
  });
  const port = await listenInTest(server);
  expect(await ask(`http://127.0.0.1:${port}/first`)).toBe('/first');
  expect(await ask(`http://127.0.0.1:${port}/second`)).toBe('/second');
  await expect(ask(`http://127.0.0.1:${port}/third`, { method: 'POST' })).rejects.toMatchObject({ code: 'ECONNRESET' });
});

it('asks by a new connection when the machine has slept', async () => {
  const server = createServer((request, response) => {
    if (request.socket.bytesWritten === 0) response.end(request.url); // later the way there is cut, without a word
  });
  const port = await listenInTest(server);
  expect(await ask(`http://127.0.0.1:${port}/evening`)).toBe('/evening');
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 8 * 60 * 60 * 1000 });
  onTestFinished(() => void vi.useRealTimers());
  expect(await ask(`http://127.0.0.1:${port}/morning`, { method: 'POST', readTimeoutMs: 500 })).toBe('/morning');
});

it('does not wait for a server that changes to another protocol unasked', async () => {
  const upgrade = 'HTTP/1.1 101 Switching Protocols\r\nConnection: upgrade\r\nUpgrade: x\r\n\r\n';
  const port = await listenInTest(createPlainServer(socket => void socket.on('error', () => {}).write(upgrade)));
  await expect(ask(`http://127.0.0.1:${port}`)).rejects.toMatchObject({ trouble: 'connectionLost' });
});

it('does not wait for ever for an answer that comes drop by drop', async () => {
  let now = 0;
  const clock = vi.spyOn(performance, 'now').mockImplementation(() => (now += 4000));
  onTestFinished(() => clock.mockRestore());
  const server = createServer((_, response) => {
    const drops = setInterval(() => response.write('.'), 1);
    response.on('close', () => clearInterval(drops));
  });
  await expect(ask(`http://127.0.0.1:${await listenInTest(server)}`)).rejects.toMatchObject({ trouble: 'readTimeout' });
});

it('keeps time for others while an answer comes in pieces of one byte', async () => {
  const head = 'HTTP/1.1 200 OK\r\nTransfer-Encoding: chunked\r\n\r\n';
  const port = await listenInTest(
    createPlainServer(
      socket => void socket.on('error', () => {}).end(`${head}${'1\r\nx\r\n'.repeat(200_000)}0\r\n\r\n`),
    ),
  );
  const [begun, before] = [performance.now(), process.cpuUsage()];
  expect(await ask(`http://127.0.0.1:${port}`)).toBe('x'.repeat(200_000));
  const { user, system } = process.cpuUsage(before);
  expect((user + system) / 1000).toBeLessThan(0.7 * (performance.now() - begun));
});

it('takes an empty answer for one, though a proxy calls it packed', async () => {
  const port = await listenInTest(
    createServer((_, response) => response.writeHead(200, { 'content-encoding': 'gzip' }).end()),
  );
  expect(await ask(`http://127.0.0.1:${port}`)).toBe('');
});

it('does not pass on the length that an answer had while it was packed', async () => {
  const packed = gzipSync('subtitles');
  const headers = { 'content-encoding': 'gzip', 'content-length': packed.length, 'content-type': 'text/vtt' };
  const port = await listenInTest(createServer((_, response) => response.writeHead(200, headers).end(packed)));
  const request = { method: 'GET', url: `http://127.0.0.1:${port}`, connectTimeoutMs: 5000, readTimeoutMs: 5000 };
  const answer = await askOnce(request, new AbortController().signal);
  expect(await text(Readable.from(answer.body))).toBe('subtitles');
  const names = answer.headers.map(([name]) => name);
  expect(names).toContain('content-type');
  expect(names).not.toContain('content-length');
});

async function ask(url: string, more: Partial<ServerRequest> = {}): Promise<string> {
  const request = { method: 'GET', url, connectTimeoutMs: 5000, readTimeoutMs: 5000, ...more };
  const { body } = await askOnce(request, new AbortController().signal);
  return text(Readable.from(body));
}
