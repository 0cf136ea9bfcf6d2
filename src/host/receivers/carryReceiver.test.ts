import { once } from 'node:events';
import { createServer as createHost } from 'node:http';
import { createServer } from 'node:tls';
import { expect, it, onTestFinished } from 'vitest';
import { WebSocket, WebSocketServer } from 'ws';
import { listenInTest } from '../http/listenInTest';
import { testCertificate } from '../http/testCertificate';
import { carryReceiver } from './carryReceiver';
import { writeMessage } from './castMessages';

it('tells the page first where the media server is, whatever plays on the receiver already', async () => {
  const say = (topic: string, sourceId: string, news: object) =>
    writeMessage({ sourceId, destinationId: '*', namespace: `urn:x-cast:${topic}`, payload: JSON.stringify(news) });
  const status = { applications: [{ appId: 'films', transportId: 'app' }] };
  const receiver = createServer(testCertificate, guest => {
    guest.on('error', () => {});
    guest.write(say('com.google.cast.receiver', 'receiver-0', { type: 'RECEIVER_STATUS', status }));
    guest.write(say('com.google.cast.media', 'app', { type: 'MEDIA_STATUS' }));
  });
  const host = createHost();
  new WebSocketServer({ server: host }).on('connection', carryReceiver);
  const port = await listenInTest(receiver);

  const page = new WebSocket(`ws://127.0.0.1:${await listenInTest(host)}`);
  onTestFinished(() => page.terminate());
  await once(page, 'open');
  const server = 'http://localhost:8096';
  page.send(JSON.stringify({ address: '127.0.0.1', port, appId: 'films', server }));
  const [first] = await once(page, 'message');
  expect(JSON.parse(String(first))).toEqual({ runId: 'app', server: 'http://127.0.0.1:8096' });
});
