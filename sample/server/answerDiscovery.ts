import { createSocket } from 'node:dgram';
import { once } from 'node:events';
import type { Sample } from './Sample';

const PORT = 7359;

/** Tells apps that look for servers where this one is, until the function that it gives back is called. */
export async function answerDiscovery(sample: Sample, host: string): Promise<() => void> {
  const socket = createSocket({ type: 'udp4', reuseAddr: true });
  socket.on('message', (message, { address, port }) => {
    if (!/who is jellyfinserver\?/i.test(String(message))) return;
    const answer = { Address: sample.address, Id: sample.id, Name: sample.name, EndpointAddress: null };
    socket.send(JSON.stringify(answer), port, address);
  });
  const isListening = once(socket, 'listening');
  socket.bind(PORT, host);
  try {
    await isListening;
    socket.on('error', () => {}); // who asked may be gone
  } catch {
    console.log(`Port ${PORT} is taken, so apps find this server only by its address.`);
  }
  return () => void socket.close();
}
