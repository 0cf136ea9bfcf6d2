import { join } from 'node:path';
import { expect, it } from 'vitest';
import { makeTestFolder } from '../src/storage/makeTestFolder';
import { openPage } from './openPage';
import { createLibrary } from './player/createLibrary';
import { makeMedia } from './player/makeMedia';
import { playAll } from './player/playAll';
import { addServer } from './servers/addServer';
import { signIn } from './servers/signIn';
import { startTestServer } from './servers/startTestServer';
import { startApp } from './startApp';

it('leaves the film to the player of the system while that sends it to a television', async () => {
  const Path = await makeMedia(join(makeTestFolder(), 'Film.mkv'), 'testsrc2=s=320x180:r=10:d=90');
  const library = createLibrary([{ Name: 'Film', Path, seconds: 90 }]);
  const server = await startTestServer({ library });
  const page = await openPage();
  await page.addInitScript(bringPlayer);
  await page.goto(await startApp());
  await addServer(page, server.address);
  await signIn(page);
  await page.evaluate('connectTelevision(true)');
  await playAll(page, server, library);
  const player = page.getByRole('dialog', { name: 'Film' });
  await player.getByText('Playing on AirPlay').waitFor();
  await expect.poll(() => page.evaluate('orders')).toEqual(expect.arrayContaining(['load', 'play']));
  await page.evaluate('connectTelevision(false)');
  await player.getByText('Playing on').waitFor({ state: 'detached' });
  await expect.poll(() => page.evaluate('orders.at(-1)')).toBe('standBy');
});

/** As a program would around the app's page. It says yes to everything. */
function bringPlayer(): void {
  const listeners = new Map<string, (message?: Uint8Array) => Promise<Uint8Array>>();
  const say = (isTrue: boolean) => Uint8Array.of(12, 1, isTrue ? 1 : 2);
  const orders: string[] = [];
  Object.assign(globalThis, {
    orders,
    systemMessages: {
      async send(channel: string) {
        orders.push(channel.split('.').at(-1)!);
        return say(true);
      },
      listen: (channel: string, answer: () => Promise<Uint8Array>) => listeners.set(channel, answer),
    },
    connectTelevision: (isThere: boolean) =>
      listeners.get('com.dabrelle.quorvin.onAirPlayConnectionStateChanged')!(say(isThere)),
  });
}
