import type { SecureContext } from 'node:tls';
import { WebSocket } from 'ws';
import { withTrust } from './withTrust';

const HANDSHAKE_TIMEOUT_MS = 20_000;
const REFUSED = 4000;
/** The marks of a hundred thousand songs. */
const LONGEST_MESSAGE_BYTES = 32 * 1024 ** 2;

/**
 * Joins the page with a server: its first message is the server's address, all others go there, and both connections
 * end together. The address holds a token, so it stands in no log and no error, and only its own server hears it:
 * `approach` fails where that isn't there.
 */
export function carrySocket(page: WebSocket, approach = async (_address: string) => {}): void {
  page.on('error', () => {}); // its end follows
  page.once('message', async address => {
    try {
      await approach(String(address).replace(/^ws/, 'http'));
      const server = await withTrust(trust => connect(String(address), trust));
      if (page.readyState !== WebSocket.OPEN) return server.terminate();
      page.on('message', data => server.send(String(data), () => {})); // what comes too late is lost
      page.on('close', () => server.terminate());
      server.on('message', (data, isBinary) => {
        if (isBinary) return;
        server.pause(); // else a busy page and a server that goes on talking would fill the memory
        page.send(String(data), () => server.resume());
      });
      server.on('close', () => page.close());
      server.resume();
    } catch (error) {
      page.close(REFUSED, String((error as Refusal).status ?? ''));
    }
  });
}

interface Refusal extends Error {
  status?: number;
}

/** Paused, so that nobody misses the first message. */
function connect(address: string, secureContext?: SecureContext): Promise<WebSocket> {
  return new Promise((resolve, reject) => {
    const headers = { 'user-agent': 'Quorvin' };
    const limits = { handshakeTimeout: HANDSHAKE_TIMEOUT_MS, maxPayload: LONGEST_MESSAGE_BYTES };
    const options = { secureContext, headers, perMessageDeflate: false, ...limits };
    const server = new WebSocket(address, options);
    server.on('error', reject);
    server.on('unexpected-response', (question, { statusCode }) => {
      reject(Object.assign(new Error('The server has refused the socket'), { status: statusCode }));
      question.destroy();
    });
    server.on('open', () => {
      server.pause();
      resolve(server);
    });
  });
}
