import { createSocket } from 'node:dgram';
import { once } from 'node:events';
import type { ServerHint } from '../platform/ServerSearch';

const QUESTION = 'who is JellyfinServer?';
/** Of all servers. Tests have another, as some may run on this machine. */
const PORT = 7359;
/** All of the network, and this machine, which hears no broadcast while it has no network. */
const EVERYBODY = ['255.255.255.255', '127.0.0.1'];

const SILENCE_ENDS_AFTER_MS = 2000;
const MOST_SERVERS = 15;

/** Asks the network for media servers, and tells each as soon as it answers. Never fails: then there are just none. */
export async function findServers(
  onFound: (server: ServerHint) => void,
  { addresses = EVERYBODY, port = Number(process.env.QUORVIN_DISCOVERY_PORT ?? PORT) } = {},
): Promise<void> {
  const socket = createSocket({ type: 'udp4', reuseAddr: true });
  const found = new Set<string>();
  try {
    socket.bind();
    await once(socket, 'listening');
    socket.setBroadcast(true);
    await new Promise<void>(resolve => {
      const silence = setTimeout(resolve, SILENCE_ENDS_AFTER_MS);
      socket.on('error', () => {}); // one address can't be reached, others may
      socket.on('message', message => {
        const server = readHint(message);
        if (!server || found.has(server.id + server.address)) return;
        found.add(server.id + server.address);
        onFound(server);
        if (found.size === MOST_SERVERS) resolve();
        else silence.refresh();
      });
      for (const address of addresses) socket.send(QUESTION, port, address, () => {}); // as above
    });
  } catch (error) {
    console.log(`No servers can be looked for: ${(error as Error).message}`);
  } finally {
    socket.close();
  }
}

/** Whatever is no answer to the question gives nothing. */
function readHint(message: Buffer): ServerHint | undefined {
  try {
    const text = new TextDecoder('utf-8', { fatal: true }).decode(message);
    const { Id: id, Name: name, Address: address } = JSON.parse(text);
    const isWhole = [id, name, address].every(value => typeof value === 'string' && value);
    return isWhole && /^https?:$/.test(new URL(address).protocol) ? { id, name, address } : undefined;
  } catch {
    return undefined;
  }
}
