import { readFileSync } from 'node:fs';
import type { RequestListener } from 'node:http';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import sirv from 'sirv';
import { type WebSocket, WebSocketServer } from 'ws';
import type { ThemeMode } from '../common/themeMode';
import type { House } from './openDoor';

/** By the first part of the path. */
interface Routes {
  /** The page has its colours from its first moment on. */
  readTheme(): ThemeMode;
  /** The request's url is what follows that part. */
  requests: Record<string, RequestListener>;
  sockets: Record<string, (socket: WebSocket, query: URLSearchParams) => void>;
}

const PAGE_FOLDER = fileURLToPath(new URL('../page', import.meta.url));
const HEADERS = {
  // The player's process has a port of its own, which is new each time.
  'content-security-policy':
    "default-src 'self'; style-src 'self' 'unsafe-inline'; img-src 'self' data: blob:; media-src 'self' data: blob:; " +
    "connect-src 'self' http://127.0.0.1:* ws://127.0.0.1:*",
  'referrer-policy': 'no-referrer', // the address is the secret
  'x-content-type-options': 'nosniff',
  'cross-origin-resource-policy': 'same-origin',
};

/** What unpacks the scans in a PDF is WebAssembly. The worker that reads the file needs nothing else, and gets nothing. */
const PDF_WORKER = /\/pdf\.worker[^/]*$/;
const PDF_WORKER_POLICY = "default-src 'none'; script-src 'wasm-unsafe-eval'";

/** The page's files, and beside them the routes. */
export function createHouse({ readTheme, requests, sockets }: Routes): House {
  const webSockets = new WebSocketServer({ noServer: true });
  const serveFile = sirv(PAGE_FOLDER, {
    setHeaders(response, path) {
      response.setHeaders(new Map(Object.entries(HEADERS)));
      if (PDF_WORKER.test(path)) response.setHeader('content-security-policy', PDF_WORKER_POLICY);
    },
  });
  const page = readFileSync(join(PAGE_FOLDER, 'index.html'), 'utf8');
  return {
    answer(request, response) {
      if (/^\/(\?|$)/.test(request.url!)) {
        const themed = page.replace('<html', `<html data-theme="${readTheme()}"`);
        return response
          .setHeaders(new Map(Object.entries(HEADERS)))
          .setHeader('content-type', 'text/html')
          .end(themed);
      }
      const [, name = '', rest = ''] = /^\/([^/?]*)(.*)/.exec(request.url!) ?? [];
      if (!Object.hasOwn(requests, name)) return serveFile(request, response);
      request.url = rest;
      requests[name]!(request, response);
    },
    connect(request, stream, head) {
      const [name = '', query] = request.url!.slice(1).split('?');
      const welcome = (socket: WebSocket) => sockets[name]!(socket, new URLSearchParams(query));
      if (Object.hasOwn(sockets, name)) webSockets.handleUpgrade(request, stream, head, welcome);
      else stream.end('HTTP/1.1 404 Not Found\r\n\r\n');
    },
  };
}
