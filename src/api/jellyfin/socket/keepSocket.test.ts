import { beforeEach, expect, it, vi } from 'vitest';
import type { ServerSocketEvents } from '../../../platform/ServerSockets';
import { keepSocket } from './keepSocket';

beforeEach(() => {
  vi.useFakeTimers();
  return () => void vi.useRealTimers();
});

it('answers when the server asks who listens, and passes on what it understands', () => {
  const { said, heard, latest } = listen();
  const frames = ['', 'no JSON', 'null', '{"MessageType":"KeepAlive"}', '{"MessageType":"Fireworks","Data":1}'];
  for (const text of frames) latest().onMessage(text);
  expect([said, heard]).toEqual([[], []]);

  latest().onMessage('{"MessageType":"ForceKeepAlive","Data":60}');
  expect([said, heard]).toEqual([['{"MessageType":"KeepAlive"}'], []]);
  latest().onMessage('{"MessageType":"UserDataChanged","Data":{"UserId":"anna","UserDataList":[{"ItemId":"film"}]}}');
  expect(heard).toMatchObject([{ is: 'UserDataChanged', value: { data: { userDataList: [{ itemId: 'film' }] } } }]);
});

it('comes back after ever longer pauses, which begin anew only when a connection has held', () => {
  const { sockets, latest, onReturn, onLost } = listen();
  latest().onEnd(401);
  expect(onLost).toHaveBeenLastCalledWith(401);
  const pauses = [250, 500, 1000, 2000, 4000, 8000, 16_000, 30_000, 30_000];
  expect(pauses.map(() => waitForNext())).toEqual(pauses);
  expect(onReturn).not.toHaveBeenCalled();

  greetNext();
  expect(onReturn).toHaveBeenCalledOnce();
  latest().onEnd(); // as from a proxy that lets nobody stay
  expect(waitForNext()).toBe(30_000);
  greetNext();
  vi.advanceTimersByTime(10_000);
  latest().onEnd();
  expect(waitForNext()).toBe(250);

  function waitForNext(): number {
    const [start, count] = [Date.now(), sockets.length];
    while (sockets.length === count) vi.advanceTimersByTime(10);
    latest().onEnd();
    return Date.now() - start;
  }

  function greetNext(): void {
    vi.advanceTimersByTime(30_000);
    latest().onMessage('{"MessageType":"ForceKeepAlive","Data":60}');
  }
});

it('gives up a connection on which the server has fallen silent', () => {
  const { sockets, latest, onReturn } = listen();
  latest().onMessage('{"MessageType":"ForceKeepAlive","Data":60}');
  vi.advanceTimersByTime(60_000);
  latest().onMessage('{"MessageType":"KeepAlive"}');
  vi.advanceTimersByTime(60_000);
  expect(sockets).toHaveLength(1);
  vi.advanceTimersByTime(31_000);
  expect(sockets.map(({ end }) => end.mock.calls.length)).toEqual([1, 0]);
  latest().onMessage('{"MessageType":"ForceKeepAlive","Data":60}');
  expect(onReturn).toHaveBeenCalledOnce();
});

it('hears nothing of a connection that it has left, and leaves none behind', () => {
  const { socket, sockets, heard, onLost } = listen();
  socket.hurry();
  expect(sockets).toHaveLength(1);
  socket.renew();
  const [left] = sockets;
  left!.onMessage('{"MessageType":"RestartRequired"}');
  left!.onEnd();
  socket.end();
  expect([heard, onLost.mock.calls, vi.getTimerCount()]).toEqual([[], [], 0]);
  expect(sockets.map(({ end }) => end.mock.calls.length)).toEqual([1, 1]);
});

function listen() {
  const sockets: (ServerSocketEvents & { end: ReturnType<typeof vi.fn> })[] = [];
  const said: string[] = [];
  const heard: unknown[] = [];
  const [onReturn, onLost] = [vi.fn(), vi.fn()];
  const socket = keepSocket('ws://tv.example/socket', {
    openSocket(_, events) {
      const end = vi.fn();
      sockets.push({ ...events, end });
      return { send: text => said.push(text), end };
    },
    log: { debug() {}, warning() {} },
    onMessage: message => heard.push(message),
    onReturn,
    onLost,
  });
  return { socket, sockets, said, heard, onReturn, onLost, latest: () => sockets.at(-1)! };
}
