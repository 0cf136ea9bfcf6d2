import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { makeTestFolder } from '../../src/storage/makeTestFolder';
import { createLibrary } from '../player/createLibrary';
import { findPlayers } from '../player/findPlayers';
import { focusControl } from '../player/focusControl';
import { makeMedia } from '../player/makeMedia';
import { playAll } from '../player/playAll';
import { prepareWindow } from '../prepareWindow';
import { seeWindow } from '../seeWindow';
import { addServer } from '../servers/addServer';
import { signIn } from '../servers/signIn';
import { startTestServer } from '../servers/startTestServer';

/** From the fifth minute on. */
export const SHOWN = /0[5-9]:\d\d \/ 10:00/;

export async function seeMoving(film: Page) {
  const shown = film.getByText(/\d\d:\d\d \/ 10:00/);
  const before = await shown.innerText();
  await expect.poll(() => shown.innerText()).not.toBe(before);
}

/** A film in the app's own window, from its fifth minute on. */
export async function playInWindow() {
  const sounds = ['-f', 'lavfi', '-i', 'sine=r=8000:d=600', '-map', '0', '-map', '1', '-map', '1', '-c:a', 'flac'];
  const how = [...sounds, '-preset', 'ultrafast'];
  const Path = await makeMedia(join(makeTestFolder(), 'Film.mkv'), 'testsrc2=s=320x180:r=5:d=600', ...how);
  const library = createLibrary(['Film', 'Next film', 'Late film'].map(Name => ({ Name, Path, seconds: 600 })));
  for (const { MediaSources } of library.items) {
    const languages = ['English', 'French'].map((DisplayTitle, index) => ({
      ...{ Index: index + 1, Type: 'Audio', Codec: 'vorbis', Channels: 1 },
      DisplayTitle,
    }));
    (MediaSources as { MediaStreams: object[] }[])[0]!.MediaStreams.push(...languages);
  }
  const server = await startTestServer({ library });
  const app = (await prepareWindow())();
  const page = await seeWindow(app.dataFolder);
  await addServer(page, server.address);
  await signIn(page);
  await playAll(page, server, { ...library, items: library.items.slice(0, 2) }, 300);

  const countPlayers = () => findPlayers(app.process.pid!).length;
  const press = async (window: Page, name: string) => {
    await focusControl(window.getByRole('dialog'), window.getByRole('button', { name, exact: true }));
    await window.keyboard.press('Enter');
  };
  const beginMove = async () => {
    const [film] = await Promise.all([page.context().waitForEvent('page'), press(page, 'Window of its own')]);
    await film.getByText(SHOWN).waitFor();
    return film;
  };
  const openFilm = async () => {
    const film = await beginMove();
    await film.getByRole('button', { name: 'Next', exact: true, disabled: false }).waitFor();
    await page.getByText('Playing in another window').waitFor();
    await expect.poll(countPlayers).toBe(2);
    return film;
  };
  const isAlone = () => expect.poll(() => page.context().pages()).toEqual([page]);
  return { server, page, library, openFilm, beginMove, isAlone, press, countPlayers, host: app.process };
}
