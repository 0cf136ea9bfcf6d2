import { expect, it, vi } from 'vitest';
import { createTestItem as film } from '../../testing/createTestItem';
import { openPlayback } from '../../testing/openPlayback';
import { connectSystem } from './connectSystem';
import { createSystemPlayer } from './createSystemPlayer';
import { Entry, Fraction, readBytes, writeBytes } from './messageBytes';

const FILMS = ['One', 'Two', 'Three', 'Four'].map(id => film(id, { RunTimeTicks: 6_000_000_000 }));
const LIMIT = 8_000_000;

it('has the queue played from where the film was, follows what is told, and comes home', async () => {
  const { app, system, orders } = await cast(['One', 'Two', 'Three'], { startIndex: 1, startPositionMs: 12_345 });
  expect(orders).toEqual(['load Two 0 12.345', 'play', 'insertItem Three null', 'insertItem One 0']);
  expect(app.server.listReceived('/PlaybackInfo').at(-1)).toMatchObject({ MaxStreamingBitrate: LIMIT });
  await system.tell('onBufferingStatusChanged', false);
  await system.tell('onPlaying', true);
  await system.tell('onPositionChanged', new Fraction(30.4567));
  expect(app.look()).toBe('Two Playing 30');
  expect(app.server.listReceived('/Playing').at(-1)).toMatchObject({ ItemId: 'Two' });

  await system.tell('onItemCompleted');
  await system.tell('onIndexChanged', 2);
  expect(app.look()).toBe('Three Playing 0');
  await app.playback.playAt(0);
  expect(orders.slice(-2)).toEqual(['jumpToIndex 0', 'play']);
  await system.tell('onPositionChanged', new Fraction(40));

  await app.playback.playOn();
  await app.pass(100);
  expect(orders.at(-1)).toBe('standBy');
  expect(app.look()).toBe('One Playing 40');
  expect(await system.tell('onPlaying', false)).toBeUndefined(); // nobody listens there any more
});

it('plays what the user wants next, where the player has something else', async () => {
  const { app, system, orders } = await cast(['One', 'Two']);
  app.playback.playNext([app.server.find('Four')]);
  await system.tell('onItemCompleted');
  await app.pass(100);
  expect(app.look()).toMatch(/^Four/);
  expect(orders).toContain('load Four 0 0');
});

it.each([
  ['on the page of the episode', { audioStreamIndex: 2 }, undefined],
  ['while it played here', {}, 2],
])('goes on to the next episode in the language that was chosen %s', async (_, how, changedTo) => {
  const sound = (Index: number, Language: string) => ({ Index, Language, Type: 'Audio' });
  const sounds = [sound(1, 'eng'), sound(2, 'fre')];
  const episodes = [film('Low', { Type: 'Episode' }, sounds), film('High', {}, [sound(1, 'fre'), sound(2, 'eng')])];
  const { app, system } = await cast(['Low', 'High'], how, { films: episodes, changedTo });
  const asked = app.server.received.filter(({ what, itemId }) => what.endsWith('/PlaybackInfo') && itemId === 'High');
  expect(asked.at(-1)!.body).toMatchObject({ AudioStreamIndex: 1 });
  await system.tell('onIndexChanged', 1);
  expect(app.read().currentAudioStreamIndex).toBe(1);
});

it('answers what it can not understand, and lets nothing change by it', async () => {
  const { app, system } = await cast(['One']);
  const before = app.look();
  for (const value of [null, 'much', 1]) {
    expect(await system.tell('onPlaying', value)).toEqual(['error', expect.stringContaining('onPlaying'), null]);
  }
  expect(app.look()).toBe(before);
});

it.each([
  [undefined, 'channel-error', /"com\.dabrelle\.quorvin\.HostAVPlayerApi\.load"\.$/],
  [['busy', 'Not now', 7], 'busy', /^Not now$/],
  [[null], 'null-error', /returned null/],
])('fails with the reasons of the system when it answers %j', async (answer, code, message) => {
  const { call } = connectSystem({ send: async () => answer && writeBytes(answer), listen() {} });
  await expect(call('HostAVPlayerApi.load', 1)).rejects.toMatchObject({
    code,
    message: expect.stringMatching(message),
  });
});

/** Hands over to a player that does what it is told. */
async function cast(
  ids: string[],
  how = {},
  { films = FILMS, changedTo }: { films?: typeof FILMS; changedTo?: number } = {},
) {
  const app = openPlayback(films);
  await app.play(ids, how);
  if (changedTo !== undefined) await app.playback.selectStream('audio', changedTo);
  const orders: string[] = [];
  const listeners = new Map<string, (message?: Uint8Array) => Promise<Uint8Array>>();
  const messages = {
    async send(channel: string, message?: Uint8Array) {
      const values = message ? (readBytes(message) as unknown[]) : [];
      const describe = (value: unknown) => (value instanceof Entry ? value.facts[2] : String(value));
      orders.push([channel.split('.').at(-1), ...values.flat().map(describe)].join(' '));
      return writeBytes([true]);
    },
    listen(channel: string, answer?: (message?: Uint8Array) => Promise<Uint8Array>) {
      if (answer) listeners.set(channel, answer);
      else listeners.delete(channel);
    },
  };
  const readAccount = () => ({
    ...{ server: app.server, userId: 'anna', deviceId: 'pc' },
    ...{ isAdministrator: false, streamHeaders: {} },
  });
  const surroundings = { readAccount, readBitrateLimit: () => LIMIT, log: vi.fn() };
  const create = createSystemPlayer(connectSystem(messages), 'AirPlay', surroundings);
  await app.playback.playOn(create);
  await app.pass(100);
  const system = {
    /** The answer is the app's. */
    async tell(name: string, value?: unknown) {
      const answer = await listeners.get(`com.dabrelle.quorvin.AppAVPlayerApi.${name}`)?.(
        writeBytes(value === undefined ? [] : [value]),
      );
      return answer && readBytes(answer);
    },
  };
  return { app, system, orders };
}
