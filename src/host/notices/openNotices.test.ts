import { once } from 'node:events';
import { createServer, type Socket } from 'node:net';
import { join } from 'node:path';
import { expect, it, onTestFinished, vi } from 'vitest';
import { makeTestFolder } from '../../storage/makeTestFolder';
import { BusWriter, readMessage, readText } from './busMessages';
import { openNotices } from './openNotices';

it('renews a notice in its place until the user closes it, and hears when one is pressed', async () => {
  const desktop = await openDesktop();
  const onPressed = vi.fn();
  const { calls, end } = openNotices({ onPressed });
  expect(await calls.hasNotices()).toBe(true);

  await calls.showNotice({ id: 'film', title: 'Salt & <b>Pepper</b>', text: 'Salt & <b>Pepper</b>', progress: 0.1 });
  await calls.showNotice({ id: 'film', title: 'Salt', text: '20%', progress: 0.2, isRenewal: true });
  await calls.showNotice({ id: 'message', title: 'Attic', text: 'Good night' });
  expect(desktop.shown).toEqual([
    { replaced: 0, title: 'Salt & <b>Pepper</b>', text: 'Salt &amp; &lt;b>Pepper&lt;/b>' },
    { replaced: 1, title: 'Salt', text: '20%' },
    { replaced: 0, title: 'Attic', text: 'Good night' },
  ]);

  desktop.tell('ActionInvoked', 'us', new BusWriter().number(2).text('default'));
  desktop.tell('ActionInvoked', 'us', new BusWriter().number(99).text('default')); // another program's
  desktop.tell('NotificationClosed', 'uu', new BusWriter().number(1).number(2));
  await expect.poll(() => onPressed.mock.calls).toEqual([['message']]);
  await calls.showNotice({ id: 'film', title: 'Salt', text: '30%', progress: 0.3, isRenewal: true });
  expect(desktop.shown).toHaveLength(3);
  await end();
  expect(desktop.closed).toEqual([2]);
});

it('knows a desktop that has no notices', async () => {
  vi.stubEnv('DBUS_SESSION_BUS_ADDRESS', `unix:path=${join(makeTestFolder(), 'nobody')}`);
  onTestFinished(() => void vi.unstubAllEnvs());
  const { calls } = openNotices({ onPressed() {} });
  expect(await calls.hasNotices()).toBe(false);
  await expect(calls.showNotice({ id: 'film', title: 'Salt', text: '' })).rejects.toThrow();
});

it('takes one connection to a desktop, also where nobody shows notices before the app asks again', async () => {
  const desktop = await openDesktop();
  const { calls } = openNotices({ onPressed() {} });
  desktop.isReady = false;
  expect([await calls.hasNotices(), await calls.hasNotices()]).toEqual([false, false]);
  desktop.isReady = true;
  expect(await calls.hasNotices()).toBe(true);
  expect(desktop.connections).toBe(1);
});

it('ends also where the desktop hangs', async () => {
  const desktop = await openDesktop();
  const { calls, end } = openNotices({ onPressed() {} });
  await calls.showNotice({ id: 'film', title: 'Salt', text: '10%' });
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  onTestFinished(() => void vi.useRealTimers());
  desktop.isSilent = true;
  const ending = end();
  await expect.poll(() => desktop.closed).toEqual([1]);
  vi.advanceTimersByTime(5000);
  await ending;
});

/** Numbers its notices as they come. */
async function openDesktop() {
  const shown: { replaced: number; title: string; text: string }[] = [];
  const closed: number[] = [];
  const tell = (name: string, type: string, body: BusWriter) => send(4, 0, body, name, type);
  const desktop = { shown, closed, tell, connections: 0, isReady: true, isSilent: false };
  let client: Socket | undefined;
  const path = join(makeTestFolder(), 'bus');
  const server = createServer(socket => {
    client = socket;
    desktop.connections++;
    socket.once('data', () => {
      socket.write('OK 1234\r\n');
      let unread = Buffer.alloc(0);
      socket.on('data', data => {
        unread = Buffer.concat([unread, data]);
        if (unread.toString('latin1', 0, 7) === 'BEGIN\r\n') unread = unread.subarray(7);
        for (let next = readMessage(unread); next; next = readMessage(unread)) {
          const number = unread.readUInt32LE(8);
          unread = Buffer.from(next.rest);
          const isRefused = next.message.name === 'GetCapabilities' && !desktop.isReady;
          const body = answer(next.message.name, next.message.body);
          if (!desktop.isSilent) send(isRefused ? 3 : 2, number, body);
        }
      });
    });
  }).listen(path);
  await once(server, 'listening');
  vi.stubEnv('DBUS_SESSION_BUS_ADDRESS', `unix:path=${path},guid=1234`);
  onTestFinished(() => {
    vi.unstubAllEnvs();
    client?.destroy();
    server.close();
  });
  return desktop;

  function answer(call: string, body: Buffer): BusWriter {
    if (call === 'GetCapabilities') return new BusWriter().list(4, () => {}).text('body-markup');
    if (call === 'CloseNotification') closed.push(body.readUInt32LE());
    if (call !== 'Notify') return new BusWriter();
    let at = 0;
    const next = () => {
      at = Math.ceil(at / 4) * 4;
      const text = readText(body, at);
      at += 4 + body.readUInt32LE(at) + 1;
      return text;
    };
    next(); // the app's name
    at = Math.ceil(at / 4) * 4;
    const replaced = body.readUInt32LE(at);
    at += 4;
    next(); // its picture
    shown.push({ replaced, title: next(), text: next() });
    return new BusWriter().number(replaced || shown.filter(each => !each.replaced).length);
  }

  function send(kind: number, answers: number, body: BusWriter, name = 'Answer', type = 'u'): void {
    const content = body.end();
    const header = new BusWriter().byte(108).byte(kind).byte(0).byte(1).number(content.length).number(1);
    header.list(8, () => {
      header.align(8).byte(3).type('s').text(name);
      header.align(8).byte(5).type('u').number(answers);
      header.align(8).byte(8).type('g').type(type);
    });
    client!.write(Buffer.concat([header.align(8).end(), content]));
  }
}
