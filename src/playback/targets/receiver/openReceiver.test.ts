import { expect, it, vi } from 'vitest';
import { openReceiver } from './openReceiver';

it('stays with a receiver that has words which this version does not know', async () => {
  const socket = Object.assign(new EventTarget(), { readyState: 1, send: vi.fn(), close: vi.fn() });
  const tell = (message: object) =>
    socket.dispatchEvent(new MessageEvent('message', { data: JSON.stringify(message) }));
  vi.stubGlobal('document', { baseURI: 'http://127.0.0.1/' });
  vi.stubGlobal(
    'WebSocket',
    vi.fn(function connect() {
      return socket;
    }),
  );
  const opening = openReceiver({ address: '192.168.1.7', port: 8009, appId: 'films', server: 'http://127.0.0.1:8096' });
  tell({ server: 'http://192.168.1.2:8096', runId: 'first' });
  const receiver = await opening;
  const events = { onStatus: vi.fn(), onReturn: vi.fn(), onEnd: vi.fn() };
  receiver.listen(events);

  tell({ type: 'MEDIA_STATUS', status: [{ mediaSessionId: 1, playerState: 'DREAMING' }] });
  tell({ type: 'MEDIA_STATUS', status: [{ mediaSessionId: 1, playerState: 'PAUSED' }] });
  expect(events.onStatus).toHaveBeenCalledExactlyOnceWith({ mediaSessionId: 1, playerState: 'paused' });
  expect(socket.close).not.toHaveBeenCalled();
});
