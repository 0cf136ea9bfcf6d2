import { join } from 'node:path';
import { expect, it } from 'vitest';
import { makeTestFolder } from '../../src/storage/makeTestFolder';
import { openSignedIn } from '../servers/openSignedIn';
import { startTestServer } from '../servers/startTestServer';
import { startApp } from '../startApp';
import { choose } from './choose';
import { createLibrary } from './createLibrary';
import { makeMedia } from './makeMedia';
import { makeSeries } from './makeSeries';
import { playAll } from './playAll';

const PHONE = { viewport: { width: 360, height: 740 }, isMobile: true, hasTouch: true };

it('leads through a film by a finger on its picture, with the controls out of the way', async () => {
  const Path = await makeMedia(
    join(makeTestFolder(), 'Film.mkv'),
    'testsrc2=s=320x180:r=10:d=600',
    '-preset',
    'ultrafast',
  );
  const library = createLibrary([{ Name: 'Film', Path, seconds: 600 }]);
  const server = await startTestServer({ library });
  const page = await openSignedIn(server.address, PHONE, startApp('--device', 'phone'));
  await playAll(page, server, library, 100);
  const player = page.getByRole('dialog');
  await player.getByText(/^01:4\d \/ 10:00/).waitFor();

  // 250 of 1000 pixels are a quarter of the film, from where the finger begins to move.
  const fingers = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x?: number) =>
    fingers.send('Input.dispatchTouchEvent', { type, touchPoints: x === undefined ? [] : [{ x, y: 370 }] });
  await touch('touchStart', 50);
  for (const x of [70, 200, 320]) await touch('touchMove', x);
  await player.getByText('+ 02:30').waitFor();
  await touch('touchEnd');
  await player.getByText(/^04:1\d \/ 10:00/).waitFor();

  // The thumb of the hand that holds the device slips a little while a finger comes: that leads nowhere.
  const thumb = { x: 350, y: 600, id: 0 };
  const finger = { x: 100, y: 370, id: 1 };
  for (const [type, ...touchPoints] of [
    ['touchStart', thumb],
    ['touchStart', thumb, finger],
    ['touchMove', { ...thumb, x: 346 }, finger],
    ['touchEnd'],
  ] as const)
    await fingers.send('Input.dispatchTouchEvent', { type, touchPoints });

  // At once, as a busy machine makes them slow. Of such taps the browser may take two for one.
  const taps = [1, 2, 3].map(() => page.touchscreen.tap(60, 370));
  await Promise.all([player.getByText(/[12]0 seconds/).waitFor(), ...taps]);
  await player.getByText(/^0(3:5|4:0)\d \/ 10:00/).waitFor();
  await expect.poll(() => page.locator('[data-bars][inert]').count()).toBe(1);

  // The next one goes on at its middle, twice as fast: half of that is left.
  await choose(page, 'Settings', 'Playback Rate', '2.0x');
  await expect.poll(() => page.locator('[data-bars][inert]').count()).toBe(1);
  await playAll(page, server, library, 300);
  const clock = new Intl.DateTimeFormat('en', { timeStyle: 'short' });
  const [early, late] = [140, 155].map(seconds =>
    player.getByText(`Film - Ends at ${clock.format(Date.now() + seconds * 1000)}`),
  );
  await early!.or(late!).waitFor();
});

it('shows how subtitles look while somebody changes that', async () => {
  const library = await makeSeries(makeTestFolder(), ['Low water']);
  const server = await startTestServer({ library });
  const page = await openSignedIn(server.address, PHONE, startApp('--device', 'phone'));
  await playAll(page, server, { ...library, items: library.items.slice(-1) });
  await choose(page, 'Subtitles');
  await page.getByRole('button', { name: 'Increase Font Size' }).click();
  const words = page.getByText('Your subtitle looks like this.');
  const panel = page.getByRole('dialog', { name: 'Subtitles' });
  const readGap = async () => {
    const [above, below] = [await words.boundingBox(), await panel.boundingBox()];
    return below!.y - above!.y - above!.height;
  };
  await expect.poll(readGap).toBeGreaterThanOrEqual(0);
  expect(await words.evaluate(element => element.closest('div')!.checkVisibility({ opacityProperty: true }))).toBe(
    true,
  );
});
