import type { Page } from 'playwright-core';
import { expect, it, onTestFinished } from 'vitest';
import type { Item } from '../../sample/catalogue/Library';
import { FILM, makeTestLibrary } from '../../sample/playback/makeTestLibrary';
import { makeTestFolder } from '../../src/storage/makeTestFolder';
import { runApp } from '../runApp';
import { openSignedIn } from '../servers/openSignedIn';
import { startTestServer } from '../servers/startTestServer';
import { findPlayers } from './findPlayers';
import { focusControl } from './focusControl';
import { playAll } from './playAll';

const SERIES = 'e'.repeat(32);

it('tries an episode again with those behind it, and in the language that was chosen', async () => {
  const library = await makeEpisodes(2);
  const server = await startTestServer({ library });
  const app = runApp();
  onTestFinished(app.end);
  const page = await openSignedIn(server.address, { viewport: { width: 1440, height: 900 } }, app.address());

  server.misbehave({ status: 500, at: SERIES.slice(1) }); // its episodes too
  await playAll(page, server, { ...library, items: library.items.slice(0, 1) });
  const retry = page.getByRole('button', { name: 'Retry' });
  await retry.waitFor();
  server.misbehave({});
  await retry.click();
  await page.getByText(/0[01]:\d[1-9] \/ 02:00/).waitFor();
  await expect.poll(() => page.getByRole('button', { name: 'Next', exact: true }).isEnabled()).toBe(true);

  await (await openSounds(page)).getByText('German').click();
  const killed: number[] = [];
  const findPlayer = () => findPlayers(app.process.pid!).find(id => !killed.includes(id));
  for (let times = 0; times < 2; times++) {
    await expect.poll(findPlayer).toBeDefined(); // it tries another stream by itself
    killed.push(findPlayer()!);
    process.kill(killed.at(-1)!, 'SIGKILL');
  }
  await retry.click();
  await retry.waitFor({ state: 'detached' });
  const german = (await openSounds(page)).getByRole('menuitemradio', { name: 'German' });
  expect(await german.getAttribute('aria-checked')).toBe('true');
});

async function openSounds(page: Page) {
  await focusControl(page.getByRole('dialog'), page.getByRole('button', { name: 'Audio', exact: true }));
  await page.keyboard.press('Enter');
  return page.getByRole('menu', { name: 'Audio' });
}

async function makeEpisodes(count: number) {
  const library = await makeTestLibrary(makeTestFolder(), 120);
  const film = library.items.find(({ Id }) => Id === FILM)!;
  const items = Array.from({ length: count }, (_, index): Item => {
    const Id = SERIES.slice(1) + index;
    const MediaSources = [{ ...(film.MediaSources as object[])[0], Id }];
    const place = { ParentId: SERIES, SeriesId: SERIES, ParentIndexNumber: 1, IndexNumber: index + 1 };
    return { ...film, ...place, Id, Type: 'Episode', MediaType: 'Video', Name: `Part ${index + 1}`, MediaSources };
  });
  return { ...library, items: [...items, { Id: SERIES, Type: 'Series', Name: 'Harbour', IsFolder: true }], extras: {} };
}
