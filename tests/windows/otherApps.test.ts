import { it } from 'vitest';
import { playAll } from '../player/playAll';
import { playInWindow } from './playInWindow';

it("ends a film's own window when another app stops the film, or plays something else", async () => {
  const { server, page, library, openFilm, isAlone } = await playInWindow();
  await openFilm();
  server.tell('Playstate', { Command: 'Stop' }); // the film's window hears it, as it has spoken last
  await isAlone();
  await page.getByRole('dialog').waitFor({ state: 'hidden' });
  await playAll(page, server, library, 300);
  await openFilm();
  server.tell('Play', { ItemIds: [library.items[1]!.Id], PlayCommand: 'PlayNow', StartPositionTicks: 1_000_000_000 });
  await page
    .getByRole('dialog', { name: 'Next film' })
    .getByText(/0[1-4]:\d\d \/ 10:00/)
    .waitFor();
  await isAlone();
});
