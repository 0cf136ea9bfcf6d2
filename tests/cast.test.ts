import type { BrowserContextOptions } from 'playwright-core';
import { expect, it, onTestFinished } from 'vitest';
import type { Item, Library } from '../sample/catalogue/Library';
import { FILM, makeTestLibrary } from '../sample/playback/makeTestLibrary';
import { answerSearch } from '../sample/receiver/answerSearch';
import { startReceiver } from '../sample/receiver/startReceiver';
import { makeTestFolder } from '../src/storage/makeTestFolder';
import { playCard } from './playCard';
import { choose } from './player/choose';
import { playAll } from './player/playAll';
import { runApp } from './runApp';
import { openSignedIn } from './servers/openSignedIn';
import { startTestServer } from './servers/startTestServer';

const SEARCH_PORT = 41_170;
const VIEW: Item = { Id: '1'.repeat(32), Name: 'Movies', Type: 'CollectionFolder', CollectionType: 'movies' };
const DESKTOP = { viewport: { width: 1440, height: 900 } };
const PHONE = { viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true };

interface Options {
  seconds?: number;
  extras?: Library['extras'];
  args?: string[];
  screen?: BrowserContextOptions;
}

it('sends a film to the television, steers it there, also from the pages, and takes it back', async () => {
  const { page, television, name } = await openFilmBesideTelevision({ seconds: 60 });
  const player = page.getByRole('dialog', { name: 'New film' });
  const readSeconds = async () => Number(/00:(\d\d)/.exec(await player.innerText())![1]);
  await playCard(page, 'Latest Movies', 'New film');
  await player.getByText(/00:(0[4-9]|[1-5]\d) \//).waitFor(); // sooner there is nothing to resume
  await page.keyboard.press(' ');
  await player.getByRole('button', { name: 'Play', exact: true }).waitFor();
  const before = await readSeconds();

  await player.getByRole('button', { name: 'Cast', exact: true }).click();
  await page.getByRole('dialog', { name: 'Cast to' }).getByRole('button', { name }).click();
  await player.getByText(`Playing on ${name}`).waitFor();
  await expect.poll(() => television.readStatus()?.playerState).toBe('PAUSED');
  const { media, currentTime } = television.readStatus()!;
  expect(media!.metadata!.title).toBe('New film');
  expect(Math.abs(currentTime - before)).toBeLessThanOrEqual(1);

  await player.getByRole('button', { name: 'Play', exact: true }).click();
  await expect.poll(() => television.readStatus()?.playerState).toBe('PLAYING');
  await player.getByText('Ends at').waitFor();
  await choose(page, 'Playback Rate', '0.5x');
  await expect.poll(() => television.readStatus()?.playbackRate).toBe(0.5);
  await player.getByRole('button', { name: 'Back', exact: true }).click();
  await player.waitFor({ state: 'detached' });
  const { currentItemId } = television.readStatus()!;
  await playCard(page, 'Latest Movies', 'New film', 'Resume');
  await expect.poll(() => television.readStatus()?.currentItemId ?? currentItemId).not.toBe(currentItemId);
  expect(television.readStatus()!.currentTime).toBeGreaterThanOrEqual(before);
  await player.getByRole('button', { name: 'Back', exact: true }).click();
  await player.waitFor({ state: 'detached' });
  const miniPlayer = page.getByRole('region', { name: 'Now playing' });
  await miniPlayer.getByText(`Playing on ${name}`).waitFor();
  await miniPlayer.getByRole('button', { name: 'Pause' }).click();
  await expect.poll(() => television.readStatus()?.playerState).toBe('PAUSED');
  await miniPlayer.getByRole('button', { name: 'Maximize' }).first().click();
  const paused = television.readStatus()!.currentTime;
  await player.getByRole('button', { name: 'Stop casting' }).press('ArrowRight');
  await expect.poll(() => television.readStatus()!.currentTime).toBeGreaterThan(paused + 10);
  const there = television.readStatus()!.currentTime;

  await player.getByRole('button', { name: 'Stop casting' }).click();
  await page.getByRole('dialog', { name: 'Stop casting' }).getByRole('button', { name: 'Stop casting' }).click();
  await player.getByText('Playing on').waitFor({ state: 'detached' });
  await expect.poll(() => television.readStatus()).toBeUndefined();
  await player.getByRole('button', { name: 'Play', exact: true }).waitFor();
  expect(Math.abs((await readSeconds()) - there)).toBeLessThanOrEqual(1);
});

it('closes the small window of a film that goes to the television, and lets it play there', async () => {
  const { page, television, name } = await openFilmBesideTelevision();
  await playCard(page, 'Latest Movies', 'New film');
  const player = page.locator('[data-area=player][open]');
  await player.getByText(/00:0[1-9] \//).waitFor();
  await page.mouse.move(700, 300);
  await player.getByRole('button', { name: 'Cast', exact: true }).click();
  const receiver = page.getByRole('dialog', { name: 'Cast to' }).getByRole('button', { name });
  await receiver.waitFor();
  await page.evaluate('document.querySelector("[data-area=player] video").requestPictureInPicture()');
  await player.waitFor({ state: 'detached' });
  expect(await page.locator('header').getByLabel('Cast', { exact: true }).count()).toBe(0);

  await receiver.click();
  await player.getByText(`Playing on ${name}`).waitFor();
  expect(await page.evaluate('document.pictureInPictureElement')).toBeNull();
  await expect.poll(() => television.readStatus()?.playerState).toBe('PLAYING');
  await player.getByRole('button', { name: 'Pause' }).waitFor();
});

it('finds back to the television after a loss of the network, and when its page is loaded anew', async () => {
  const { page, television, name } = await openFilmBesideTelevision();
  await page.getByRole('button', { name: 'Cast', exact: true }).click();
  await page.getByRole('button', { name }).click();
  await page.getByRole('button', { name: 'Stop casting' }).waitFor();
  await playCard(page, 'Latest Movies', 'New film');
  await expect.poll(() => television.readStatus()?.playerState).toBe('PLAYING');
  await page.getByRole('dialog', { name: 'New film' }).getByText(`Playing on ${name}`).waitFor();

  const player = page.getByRole('dialog', { name: 'New film' });
  television.hangUp();
  await expect
    .poll(async () => {
      await player
        .getByRole('button', { name: 'Pause' })
        .click({ timeout: 1000 })
        .catch(() => {});
      return television.readStatus()?.playerState;
    })
    .toBe('PAUSED');
  await player.getByRole('button', { name: 'Play', exact: true }).click();
  await expect.poll(() => television.readStatus()?.playerState).toBe('PLAYING');
  await player.getByText(`Playing on ${name}`).waitFor();

  await page.reload();
  const miniPlayer = page.getByRole('region', { name: 'Now playing' });
  await miniPlayer.getByText(`Playing on ${name}`).waitFor();
  await miniPlayer.getByRole('button', { name: 'Pause' }).click();
  await expect.poll(() => television.readStatus()?.playerState).toBe('PAUSED');
  await miniPlayer.getByRole('button', { name: 'Stop', exact: true }).click();
  await expect.poll(() => television.readStatus()).toBeUndefined();
  await page.getByRole('banner').getByRole('button', { name: 'Cast', exact: true }).waitFor();
});

it('goes on here when the television is switched off', async () => {
  const { page, television, name } = await openFilmBesideTelevision();
  await page.getByRole('button', { name: 'Cast', exact: true }).click();
  await page.getByRole('button', { name }).click();
  await page.getByRole('button', { name: 'Stop casting' }).waitFor();
  await playCard(page, 'Latest Movies', 'New film'); // there, at once
  const player = page.getByRole('dialog', { name: 'New film' });
  await player.getByText(`Playing on ${name}`).waitFor();
  await expect.poll(() => television.readStatus()?.playerState).toBe('PLAYING');
  await player.getByRole('button', { name: 'Pause' }).click();
  await player.getByRole('button', { name: 'Back', exact: true }).click();
  await player.waitFor({ state: 'detached' });

  await television.stop();
  await player.getByText('Playing on').waitFor({ state: 'detached' });
  await player.getByRole('button', { name: 'Cast', exact: true }).waitFor();
  await player.getByRole('button', { name: 'Play', exact: true }).waitFor();
});

it('leads through a film on the television by the cards and by fingers, on a phone', async () => {
  const { page, television, name, server, library } = await openFilmBesideTelevision({
    seconds: 120,
    extras: { [FILM]: { segments: [{ Type: 'Intro', StartTicks: 0, EndTicks: 900_000_000 }] } },
    args: ['--device', 'phone'],
    screen: PHONE,
  });
  const readSeconds = () => television.readStatus()?.currentTime;
  await page.getByRole('button', { name: 'Cast', exact: true }).click();
  await page.getByRole('button', { name }).click();
  await page.getByRole('button', { name: 'Stop casting' }).waitFor();
  await playAll(page, server, { ...library, items: [...library.items, ...library.items] });
  const player = page.getByRole('dialog', { name: 'New film' });
  await player.getByRole('button', { name: 'Skip intro' }).click();
  await expect.poll(readSeconds).toBeGreaterThanOrEqual(90);
  await player.getByRole('button', { name: 'Pause' }).click();
  await expect.poll(() => television.readStatus()?.playerState).toBe('PAUSED');

  const before = readSeconds()!;
  const words = (await player.getByText(`Playing on ${name}`).boundingBox())!;
  const card = (await player.getByRole('article', { name: 'New film' }).boundingBox())!;
  expect(words.y + words.height).toBeLessThanOrEqual(card.y);
  await Promise.all([1, 2, 3].map(() => page.touchscreen.tap(330, 200))); // the browser may take two for one
  await expect.poll(readSeconds).toBeGreaterThan(before + 9);

  const { currentItemId } = television.readStatus()!;
  await player.getByRole('button', { name: 'Play next' }).click();
  await expect.poll(() => television.readStatus()?.currentItemId).not.toBe(currentItemId);
  await expect.poll(readSeconds).toBeLessThan(10);
});

async function openFilmBesideTelevision({ seconds = 20, extras = {}, args = [], screen = DESKTOP }: Options = {}) {
  const made = await makeTestLibrary(makeTestFolder(), seconds);
  const film = made.items.find(({ Id }) => Id === FILM)!;
  const items = [{ ...film, Name: 'New film', ParentId: VIEW.Id, MediaType: 'Video' }];
  const library = { ...made, views: [VIEW], items, extras };
  const server = await startTestServer({ library });
  const television = await startReceiver();
  onTestFinished(() => television.stop());
  const name = `Room ${television.port}`; // others on this machine may run the same test
  const place = { name, address: '127.0.0.1', port: television.port };
  onTestFinished(await answerSearch(place, SEARCH_PORT));
  const app = runApp({ args, env: { QUORVIN_RECEIVER_PORT: String(SEARCH_PORT) } });
  onTestFinished(app.end);
  const page = await openSignedIn(server.address, screen, app.address());
  return { page, television, name, server, library };
}
