import { createSocket } from 'node:dgram';
import { once } from 'node:events';
import type { Sample } from './Sample';

/** Where apps ask the network for servers. */
export const DISCOVERY_PORT = 7359;

/** Tells apps that ask there where this server is. */
export async function answerDiscovery(sample: Sample, host: string, port: number) {
  const socket = createSocket({ type: 'udp4', reuseAddr: true });
  socket.on('message', (message, app) => {
    if (!/who is jellyfinserver\?/i.test(String(message))) return;
    const answer = { Address: sample.address, Id: sample.id, Name: sample.name, EndpointAddress: null };
    socket.send(JSON.stringify(answer), app.port, app.address);
  });
  const end = () => void socket.close();
  try {
    socket.bind(port, host);
    await once(socket, 'listening');
    socket.on('error', () => {}); // who asked may be gone
    return { port: socket.address().port, end };
  } catch {
    console.log(`Port ${port} is taken, so apps find this server only by its address.`);
    return { port, end };
  }
}
