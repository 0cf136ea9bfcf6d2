import { join } from 'node:path';
import { expect, it } from 'vitest';
import { makeTestFolder } from '../../src/storage/makeTestFolder';
import { findAccessFaults } from '../findAccessFaults';
import { openSignedIn } from '../servers/openSignedIn';
import { startTestServer } from '../servers/startTestServer';
import { choose } from './choose';
import { createLibrary } from './createLibrary';
import { focusControl } from './focusControl';
import { makeMedia } from './makeMedia';
import { playAll } from './playAll';

it('has its controls there when the user is, and never loses the focus', async () => {
  const Path = await makeMedia(
    join(makeTestFolder(), 'Film.mkv'),
    'testsrc2=s=640x360:r=10:d=90',
    '-preset',
    'ultrafast',
  );
  const library = createLibrary(['First film', 'Last film'].map(Name => ({ Name, Path, seconds: 90 })));
  const server = await startTestServer({ library });
  const page = await openSignedIn(server.address, { viewport: { width: 1440, height: 900 }, hasTouch: true });
  await playAll(page, server, library);
  const player = page.getByRole('dialog');
  const hidden = page.locator('[data-area=player] > [inert]');
  const button = (name: string) => player.getByRole('button', { name, exact: true });
  const focusedName = () => page.evaluate('document.activeElement.ariaLabel');
  const reachByTab = async (name: string) => {
    await focusControl(player, button(name));
    for (const key of ['Shift+Tab', 'Tab']) await page.keyboard.press(key);
    expect(await focusedName()).toBe(name);
  };
  const askedLimits = () =>
    server.received
      .filter(({ path }) => path.includes('/PlaybackInfo'))
      .map(({ body }) => (body as { MaxStreamingBitrate?: number }).MaxStreamingBitrate);

  // The film begins alone, and only the screen itself hears the keys.
  await player.getByText(/^00:0[1-9] /).waitFor();
  await hidden.waitFor({ state: 'attached' });
  expect(await player.evaluate('getComputedStyle(document.activeElement).cursor')).toBe('none');
  await page.touchscreen.tap(700, 300);
  await hidden.waitFor({ state: 'detached' });
  await page.touchscreen.tap(800, 300); // on the other side, as two taps on one jump
  await hidden.waitFor({ state: 'attached' });
  await page.keyboard.press('Enter');
  await expect.poll(() => focusedName()).toBe('Play');
  expect(await findAccessFaults(page)).toEqual([]);

  // Whoever thinks about a control for too long finds it again, and has pressed nothing.
  await page.keyboard.press('Enter');
  await reachByTab('Playback Rate');
  await hidden.waitFor({ state: 'attached' });
  await page.keyboard.press('Enter');
  await expect.poll(() => focusedName()).toBe('Playback Rate');
  await button('Pause').waitFor();

  // What has done its work isn't in hand any more, nor is the time line after a jump: Enter pauses again.
  await reachByTab('Volume');
  for (const key of ['Enter', 'ArrowLeft']) {
    await page.keyboard.press(key);
    await hidden.waitFor({ state: 'attached' });
  }
  await page.keyboard.press('Enter');
  await button('Play').waitFor();
  await page.keyboard.press('Enter');

  // Nor is a button whose menu has been used.
  await reachByTab('Playback Rate');
  await page.keyboard.press('Enter');
  await page.getByRole('menuitemradio', { name: 'Normal' }).press('Enter');
  await expect.poll(() => focusedName()).toBe('Playback Rate');
  await hidden.waitFor({ state: 'attached' });
  await page.keyboard.press('Enter');
  await button('Play').waitFor();
  await page.keyboard.press('Enter');

  // The arrows jump on although the first one brings the controls.
  await focusControl(player, button('Pause'));
  await hidden.waitFor({ state: 'attached' });
  for (const _ of [1, 2]) await page.keyboard.press('ArrowRight');
  await page.keyboard.press('Enter');
  await button('Play').waitFor();
  await player.getByText(/^(00:[3-5]|01:[0-2])\d \/ 01:30/).waitFor();

  // While the film is in a small window, the pages can be used. From there it comes back.
  await focusControl(player, button('Picture in Picture'));
  await page.keyboard.press('Enter');
  const large = page.locator('[data-area=player][open]');
  await large.waitFor({ state: 'detached' });
  await page.getByRole('link', { name: 'Home' }).first().press('Enter');
  await page.evaluate('document.exitPictureInPicture()');
  await large.waitFor();

  // Another quality comes to the same place, and a refused one changes nothing.
  await choose(page, 'Settings', 'Quality', '360p - 420 kbps');
  await expect.poll(() => askedLimits().at(-1)).toBe(420_000);
  await player.getByText(/^(00:[3-5]|01:[0-2])\d \/ 01:30/).waitFor();
  server.misbehave({ status: 500, at: '/PlaybackInfo' });
  await choose(page, 'Settings', 'Quality');
  await page.getByRole('menuitemradio', { name: 'Automatic' }).press('Enter');
  await page.getByRole('dialog').getByRole('status').getByText('Could not change stream quality.').waitFor();
  server.misbehave({});
  await choose(page, 'Settings', 'Quality');
  await page.getByRole('menuitemradio', { name: '360p - 420 kbps', checked: true }).waitFor();
  await page.keyboard.press('Escape');

  // The last film has no next one: the focus goes to a control that is left.
  await button('Next').press('Enter');
  await page.getByRole('dialog', { name: 'Last film' }).waitFor();
  await expect.poll(() => player.evaluate('document.activeElement.closest("[data-area=player]") !== null')).toBe(true);
  await page.keyboard.press('Escape');
  await player.waitFor({ state: 'detached' });
});
