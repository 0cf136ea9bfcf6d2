import { expect, it, onTestFinished, vi } from 'vitest';
import { openReceiver } from './openReceiver';

it('stays with a receiver that has words which this version does not know', async () => {
  const { receiver, sockets, tell } = await open();
  const events = { onStatus: vi.fn(), onReturn: vi.fn(), onEnd: vi.fn() };
  receiver.listen(events);

  tell({ type: 'MEDIA_STATUS', status: [{ mediaSessionId: 1, playerState: 'DREAMING' }] });
  tell({ type: 'MEDIA_STATUS', status: [{ mediaSessionId: 1, playerState: 'PAUSED' }] });
  expect(events.onStatus).toHaveBeenCalledExactlyOnceWith({ mediaSessionId: 1, playerState: 'paused' });
  expect(sockets[0]!.close).not.toHaveBeenCalled();
});

it('says again what was on its way when the network was lost', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const { receiver, sockets, tell } = await open();
  const pause = receiver.order('PAUSE', { mediaSessionId: 1 });
  const insert = receiver.order('QUEUE_INSERT', { mediaSessionId: 1 });
  const refusal = expect(insert).rejects.toThrow('GONE'); // else it might be there twice
  await vi.advanceTimersByTimeAsync(0);
  sockets[0]!.dispatchEvent(Object.assign(new Event('close'), { reason: 'unreachable' }));
  await vi.advanceTimersByTimeAsync(1000);
  tell(WELCOME);
  await vi.advanceTimersByTimeAsync(0);
  const said = sockets[1]!.send.mock.calls.map(([text]) => JSON.parse(text));
  expect(said).toEqual([{ type: 'PAUSE', requestId: expect.any(Number), mediaSessionId: 1 }]);
  tell({ type: 'MEDIA_STATUS', requestId: said[0].requestId });
  await pause;
  await refusal;
});

const WELCOME = { server: 'http://192.168.1.2:8096', runId: 'first' };

async function open() {
  const createSocket = () => Object.assign(new EventTarget(), { readyState: 1, send: vi.fn(), close: vi.fn() });
  const sockets: ReturnType<typeof createSocket>[] = [];
  const tell = (message: object) =>
    sockets.at(-1)!.dispatchEvent(new MessageEvent('message', { data: JSON.stringify(message) }));
  vi.stubGlobal('document', { baseURI: 'http://127.0.0.1/' });
  const connect = vi.fn(function connect() {
    sockets.push(createSocket());
    return sockets.at(-1);
  });
  vi.stubGlobal('WebSocket', Object.assign(connect, { OPEN: 1 }));
  const opening = openReceiver({ address: '192.168.1.7', port: 8009, appId: 'films', server: 'http://127.0.0.1:8096' });
  tell(WELCOME);
  return { receiver: await opening, sockets, tell };
}
