import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { choose } from '../player/choose';
import { findPlayers } from '../player/findPlayers';
import { playInWindow, seeMoving } from './playInWindow';

it('keeps sound, queue and place from window to window, also when a player dies', async () => {
  const { server, page, library, openFilm, isAlone, press, host } = await playInWindow();
  const earlier = findPlayers(host.pid!);
  const film = await openFilm();
  const [first, , late] = library.items.map(({ Id }) => Id);
  const readLastSound = (id?: string) => {
    const reports = server.received.filter(({ path }) => path.endsWith('/Playing/Progress'));
    const bodies = reports.map(({ body }) => body as { ItemId: string; AudioStreamIndex?: number });
    return bodies.findLast(({ ItemId }) => ItemId === id)?.AudioStreamIndex;
  };
  const readEnd = (window: Page) => window.getByRole('dialog').getByText('Ends at').innerText();
  const endsAt = await readEnd(page);
  await choose(page, 'Playback Rate', '0.5x'); // five minutes later, then
  await expect.poll(() => readEnd(film)).not.toBe(endsAt);
  await expect.poll(async () => (await readEnd(page)) === (await readEnd(film))).toBe(true);
  await choose(film, 'Audio', 'French');
  server.tell('Play', { ItemIds: [late], PlayCommand: 'PlayNext' }); // the film's window hears it, the main one has the queue
  await expect.poll(() => readLastSound(first)).toBe(2);
  const isReady = () => server.received.some(({ path }) => path.endsWith(`/${late}/PlaybackInfo`));
  await expect.poll(isReady).toBe(true);
  await press(film, 'Next');
  for (const window of [film, page]) await window.getByRole('dialog', { name: 'Late film' }).waitFor();
  await expect.poll(() => readLastSound(late)).toBe(2);

  const players = findPlayers(host.pid!);
  process.kill(players.find(id => !earlier.includes(id))!, 'SIGKILL');
  await expect.poll(() => findPlayers(host.pid!).filter(id => !players.includes(id))).toHaveLength(1); // it plays on
  await seeMoving(film);
  await film.close();
  await isAlone();
  await seeMoving(page);
  await choose(page, 'Audio', 'English');
  await expect.poll(() => readLastSound(late)).toBe(1);
});
