import { once } from 'node:events';
import { expect, it, onTestFinished } from 'vitest';
import { EMPTY_LIBRARY } from '../catalogue/EMPTY_LIBRARY';
import { readRecorded } from '../recorded/readRecorded';
import { SampleClient } from './SampleClient';
import { startSample } from './startSample';

interface RecordedCall {
  name: string;
  method: string;
  path: string;
  status: number;
  type?: string;
  /** What was sent; of an answer, where it is short. */
  body?: unknown;
  answer?: string;
}

/** In this order, as each has its effect on the next. */
const CALLS = [
  'public-info',
  'branding',
  'quickconnect-enabled',
  'signin-wrong-password',
  'signin',
  'library-refresh',
  'users-me',
  'display-preferences',
  'playing',
  'playing-progress',
  'sessions',
  'playing-stopped',
  'book-progress',
  'book-stopped',
  'devices',
  'device-options',
  'item-refresh',
  'system-info',
  'items-unauthorized',
  'item-missing',
  'unknown quick-connect secret',
  'unknown path',
  'capabilities',
  'quickconnect-initiate',
  'quickconnect-pending',
  'quickconnect-approved',
  'quickconnect-signin',
];

it('answers like a real server, and sends the same messages', async () => {
  const film = {
    ...readRecorded('answers/item-movie-later.json'),
    ...readRecorded('answers/sessions.json')[0].NowPlayingItem,
    ServerId: undefined, // which each server has from itself
  };
  const items = [film, readRecorded('answers/item-book.json')];
  const library = { ...EMPTY_LIBRARY, views: readRecorded('answers/user-views.json').Items, items };
  const sample = await startSample({ library });
  onTestFinished(sample.stop);
  const client = new SampleClient(sample.address, 'recorder-1');
  const otherDevice = new SampleClient(sample.address, 'recorder-2');
  await client.signIn();
  const me = (await (await client.ask('GET /Users/Me')).json()) as { Id: string };
  let quickConnect = { Secret: '', Code: '' };
  /** The same people and secrets here as there. */
  const translate = <Value>(value: Value): Value =>
    JSON.parse(
      JSON.stringify(value)
        .replaceAll('0D399735B6CA7077A18B2320108AEB3A8604C1FACDFEA40C8CADAA486F598B37', quickConnect.Secret)
        .replaceAll('7befc8ffaa1b4781b2de13955dbb1dd1', me.Id)
        .replace('"ada"', '"anna"')
        .replace('"lighthouse"', '"sample"'),
    );

  const shapes = new Map<string, unknown>();
  const listen = () => {
    const socket = client.openSocket();
    socket.on('message', data => {
      const message = JSON.parse(String(data));
      if (!shapes.has(message.MessageType)) shapes.set(message.MessageType, describeShape(message));
      if (message.MessageType === 'ForceKeepAlive') socket.send('{"MessageType":"KeepAlive"}');
    });
    return once(socket, 'open');
  };

  const recorded: RecordedCall[] = readRecorded('calls.json');
  for (const name of CALLS) {
    if (name === 'quickconnect-approved') await client.ask(`POST /QuickConnect/Authorize?code=${quickConnect.Code}`);
    const { method, path, body, ...expected } = translate(recorded.find(call => call.name === name)!);
    const answer = await (name.startsWith('quick') ? otherDevice : client).ask(
      `${method} ${path}`,
      method === 'GET' ? undefined : body,
    );
    const text = await answer.text();
    const isJson = answer.headers.get('content-type')?.includes('json');
    const wanted = expected.answer ? readRecorded(expected.answer) : undefined;
    if (name === 'signin') {
      client.token = JSON.parse(text).AccessToken;
      await listen();
    }
    if (name === 'quickconnect-initiate') quickConnect = JSON.parse(text);
    expect({
      name,
      status: answer.status,
      type: answer.headers.get('content-type') ?? undefined,
      shape: wanted && describeShape(isJson ? JSON.parse(text) : text),
    }).toEqual({ name, status: expected.status, type: expected.type, shape: wanted && describeShape(wanted) });
  }

  const frames: { MessageType: string }[] = readRecorded('answers/socket-frames.json');
  for (const type of ['ForceKeepAlive', 'KeepAlive', 'RefreshProgress', 'UserDataChanged']) {
    const frame = frames.find(({ MessageType }) => MessageType === type);
    await expect.poll(() => shapes.get(type)).toEqual(describeShape(frame));
  }
});

/** Which fields there are, and what kind of value they have. */
function describeShape(value: unknown): unknown {
  if (Array.isArray(value)) return value.slice(0, 1).map(describeShape);
  if (typeof value !== 'object' || value === null) return typeof value;
  return Object.fromEntries(Object.entries(value).map(([key, field]) => [key, describeShape(field)]));
}
