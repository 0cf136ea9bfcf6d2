import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { playInWindow } from './playInWindow';

it('gives a film a window of its own, and takes it back however that ends, unless it was stopped there', async () => {
  const { server, page, openFilm, isAlone, press, countPlayers } = await playInWindow();
  const ends: ((film: Page) => Promise<unknown>)[] = [
    film => film.close(),
    film => press(film, 'Close'),
    film => press(film, 'Back to the main window'),
    () => press(page, 'Play in this window'),
    async film => (await film.context().newCDPSession(film)).send('Page.crash'),
  ];
  for (const end of ends) {
    await end(await openFilm()).catch(() => {}); // it may be gone before it answers
    await isAlone();
    await expect.poll(countPlayers).toBe(1);
    await page.getByText(/0[5-9]:\d\d \/ 10:00/).waitFor();
  }
  const starts = server.received.filter(({ path }) => path.endsWith('/Sessions/Playing'));
  expect(starts).toHaveLength(1);

  // A film that comes back to a minimised window would be heard, and nobody would see where.
  await page.evaluate("Object.defineProperty(document, 'hidden', { value: true, configurable: true })");
  await (await openFilm()).close();
  await isAlone();
  const readReport = () => server.received.findLast(({ path }) => path.endsWith('/Sessions/Playing/Progress'))?.body;
  await expect.poll(readReport).toMatchObject({ IsPaused: true });

  const film = await openFilm();
  await film.keyboard.press('s');
  await isAlone();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  const stops = server.received.filter(({ path }) => path.endsWith('/Sessions/Playing/Stopped'));
  expect(stops.map(({ body }) => (body as { PositionTicks: number }).PositionTicks > 3_000_000_000)).toEqual([true]);
});
