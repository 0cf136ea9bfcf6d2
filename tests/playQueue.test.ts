import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import type { Item } from '../sample/catalogue/Library';
import { FILM, makeTestLibrary, OLD_FILM } from '../sample/playback/makeTestLibrary';
import { makeTestFolder } from '../src/storage/makeTestFolder';
import { playCard } from './playCard';
import { focusControl } from './player/focusControl';
import { holdAnswers } from './servers/holdAnswers';
import { openSignedIn } from './servers/openSignedIn';
import { startTestServer } from './servers/startTestServer';

const MOVIES: Item = { Id: '1'.repeat(32), Name: 'Movies', Type: 'CollectionFolder', CollectionType: 'movies' };
const SHOWS: Item = { Id: '2'.repeat(32), Name: 'Shows', Type: 'CollectionFolder', CollectionType: 'tvshows' };
const SERIES = '3'.repeat(32);

it('plays what belongs together: what comes before a film and its second half, and one episode after the other', async () => {
  const { page, server } = await openLibrary();

  // Who closes the player while it is still looking gets what they choose next.
  const answer = holdAnswers(server, '/Intros');
  await playCard(page, 'Latest Movies', 'The tide');
  await player(page, 'The tide (1/2)').waitFor();
  await page.keyboard.press('Escape');
  server.misbehave({});
  await playCard(page, 'Latest Movies', 'The tide');
  await player(page, 'Welcome').waitFor();
  answer();
  await goOn(page);
  await player(page, 'The tide (1/2)').waitFor();
  await goOn(page);
  await player(page, 'The tide (2/2)').press('Escape'); // "Next" had the focus, and has just gone

  server.misbehave({ status: 500, at: `/Shows/${SERIES}` });
  await playCard(page, 'Latest Shows', 'Harbour');
  const retry = page.getByRole('dialog').getByRole('button', { name: 'Retry' });
  await retry.waitFor();
  const answerLate = holdAnswers(server, '/Intros');
  await retry.click();
  await player(page, 'Harbour - S1E1 - Low water').waitFor();
  await goOn(page); // nothing that comes before the first episode takes the user back to it
  const next = player(page, 'Harbour - S1E2 - High water');
  await next.waitFor();
  answerLate();
  await next.getByText(/^0[01]:(0[4-9]|[1-5]\d) /).waitFor();
  expect(await page.getByRole('button', { name: 'Next', exact: true }).isDisabled()).toBe(true);
});

async function openLibrary() {
  const library = await makeTestLibrary(makeTestFolder(), 120);
  const [film, secondHalf] = [FILM, OLD_FILM].map(id => library.items.find(({ Id }) => Id === id)!) as [Item, Item];
  const intro = '4'.repeat(32);
  const copy = (Id: string, more: Partial<Item>): Item => ({
    ...film,
    Id,
    MediaType: 'Video',
    MediaSources: [{ ...(film.MediaSources as object[])[0], Id }],
    ...more,
  });
  const episode = (IndexNumber: number, Name: string) =>
    copy(String(IndexNumber + 4).repeat(32), {
      ...{ Type: 'Episode', Name, IndexNumber, ParentIndexNumber: 1 },
      ...{ SeriesId: SERIES, SeriesName: 'Harbour', ParentId: SERIES },
    });
  const firstEpisode = episode(1, 'Low water');
  const items: Item[] = [
    { ...film, Name: 'The tide', PartCount: 2, ParentId: MOVIES.Id, MediaType: 'Video' },
    { ...secondHalf, Name: 'tide-part2', MediaType: 'Video' },
    copy(intro, { Type: 'Video', Name: 'Welcome' }),
    { Id: SERIES, Type: 'Series', Name: 'Harbour', IsFolder: true, ParentId: SHOWS.Id },
    firstEpisode,
    episode(2, 'High water'),
  ];
  const intros = [intro];
  const extras = { [FILM]: { parts: [OLD_FILM], intros }, [firstEpisode.Id]: { intros } };
  const server = await startTestServer({ library: { ...library, views: [MOVIES, SHOWS], items, extras } });
  const page = await openSignedIn(server.address, { viewport: { width: 1440, height: 900 } });
  return { page, server };
}

const player = (page: Page, name: string) => page.getByRole('dialog', { name, exact: true });

/** As soon as something follows. */
async function goOn(page: Page): Promise<void> {
  const film = page.getByRole('dialog');
  const next = film.getByRole('button', { name: 'Next', exact: true, disabled: false });
  await next.waitFor();
  await focusControl(film, next);
  await page.keyboard.press('Enter');
}
