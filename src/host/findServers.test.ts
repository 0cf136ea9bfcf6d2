import { createSocket } from 'node:dgram';
import { once } from 'node:events';
import { expect, it, onTestFinished, vi } from 'vitest';
import { findServers } from './findServers';

const attic = { Address: 'http://192.168.1.5:8096', Id: 'a1', Name: 'Attic', EndpointAddress: null };

it('tells each server once, as soon as it answers, and minds nothing else that comes', async () => {
  const noise = [
    'who is JellyfinServer?',
    'hello',
    'null',
    '[]',
    Buffer.from([0x7b, 0xff, 0x7d]),
    { ...attic, Id: undefined },
    { ...attic, Id: 5 },
    { ...attic, Name: '' },
    { ...attic, Address: 'javascript:alert(1)' },
    { ...attic, Address: '192.168.1.5' },
  ];
  const cellars = Array.from({ length: 20 }, (_, i) => ({ ...attic, Id: `c${i}`, Name: `Cellar ${i}` }));
  const network = await openNetwork([...noise, attic, attic, ...cellars]);

  const found: string[] = [];
  await findServers(({ name }) => found.push(name), network);
  expect(network.questions).toEqual(['who is JellyfinServer?']);
  expect(found).toEqual(['Attic', ...cellars.slice(0, 14).map(({ Name }) => Name)]);
});

it('ends by itself when nobody answers, or nobody can be asked', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  onTestFinished(() => void vi.useRealTimers());
  const [onFound, onEnd] = [vi.fn(), vi.fn()];
  findServers(onFound, await openNetwork([])).then(onEnd);
  findServers(onFound, { addresses: ['no address'], port: 1 }).then(onEnd);
  await expect.poll(() => vi.getTimerCount()).toBe(2);
  vi.advanceTimersByTime(2000);
  await expect.poll(() => onEnd).toHaveBeenCalledTimes(2);
  expect(onFound).not.toHaveBeenCalled();
});

/** Somebody who gives these answers to each question. */
async function openNetwork(answers: unknown[]) {
  const socket = createSocket('udp4');
  onTestFinished(() => void socket.close());
  const questions: string[] = [];
  socket.on('message', (question, { port, address }) => {
    questions.push(question.toString());
    for (const answer of answers) {
      const isText = typeof answer === 'string' || Buffer.isBuffer(answer);
      socket.send(isText ? answer : JSON.stringify(answer), port, address);
    }
  });
  socket.bind(0, '127.0.0.1');
  await once(socket, 'listening');
  return { addresses: ['127.0.0.1'], port: socket.address().port, questions };
}
