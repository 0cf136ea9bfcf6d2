import { expect, it } from 'vitest';
import type { Item, Library } from '../../sample/catalogue/Library';
import { SampleClient } from '../../sample/server/SampleClient';
import { openPage } from '../openPage';
import { addServer } from '../servers/addServer';
import { signIn } from '../servers/signIn';
import { startTestServer } from '../servers/startTestServer';
import { startApp } from '../startApp';

const idOf = (number: number) => String(number).padStart(32, '0');
const [SHOWS, SERIES, FIRST_SEASON, SECOND_SEASON] = [1, 2, 3, 4].map(idOf) as [string, string, string, string];
const episodeId = (number: number) => idOf(1000 + number);

const inSeries = { SeriesId: SERIES, SeriesName: 'Endless' };
const season = (Id: string, IndexNumber: number): Item => ({
  ...inSeries,
  Id,
  IndexNumber,
  Name: `Season ${IndexNumber}`,
  Type: 'Season',
  ParentId: SERIES,
  IsFolder: true,
});
const LIBRARY: Library = {
  views: [{ Id: SHOWS, Name: 'Shows', Type: 'CollectionFolder', CollectionType: 'tvshows' }],
  items: [
    { Id: SERIES, Name: 'Endless', Type: 'Series', ParentId: SHOWS, IsFolder: true },
    season(FIRST_SEASON, 1),
    season(SECOND_SEASON, 2),
    ...Array.from({ length: 300 }, (_, index): Item => {
      const number = index + 1;
      return {
        ...inSeries,
        Id: episodeId(number),
        IndexNumber: number,
        ParentIndexNumber: 1,
        Name: `Part ${number}`,
        SortName: String(number).padStart(4, '0'),
        Type: 'Episode',
        MediaType: 'Video',
        ParentId: FIRST_SEASON,
        SeasonId: FIRST_SEASON,
        RunTimeTicks: 1e9,
        CanDelete: true,
      };
    }),
  ],
  artists: [],
  people: [],
  genres: [],
  studios: [],
  extras: {},
};

it('goes on where the user is in a series of three hundred episodes, also when another app plays one', async () => {
  const server = await startTestServer({ library: LIBRARY });
  const other = new SampleClient(server.address, 'tv');
  await other.signIn();
  await other.ask(`POST /UserPlayedItems/${episodeId(150)}`);

  const page = await openPage();
  await page.goto(await startApp());
  await addServer(page, server.address);
  await signIn(page);
  await page.getByRole('link', { name: 'Shows', exact: true }).first().click();
  // In the middle of a card lies its play button.
  await page
    .getByRole('list', { name: 'Shows' })
    .getByRole('link', { name: 'Endless' })
    .first()
    .click({ position: { x: 12, y: 12 } });

  const next = page.getByRole('region', { name: 'Next up' });
  await next.getByText('Part 151').waitFor();
  await other.ask(`POST /UserPlayedItems/${episodeId(151)}`);
  await next.getByText('Part 152').waitFor();

  const episodes = page.getByRole('region', { name: 'Episodes' });
  expect(await episodes.getByRole('listitem').count()).toBe(10);
  server.misbehave({ status: 500, at: '/Items' });
  await episodes.getByRole('button', { name: 'Show More Episodes' }).press('Enter');
  await episodes.getByText('Error loading episodes').waitFor();
  server.misbehave({});
  await episodes.getByRole('button', { name: 'Retry' }).press('Enter');
  await episodes.getByText('11. Part 11').waitFor();
  for (const seen of [20, 30, 40]) await episodes.getByText(`${seen}. Part ${seen}`).scrollIntoViewIfNeeded();

  await other.ask(`DELETE /Items/${episodeId(35)}`);
  await episodes.getByText('35. Part 35').waitFor({ state: 'detached' });
  expect(await episodes.getByText('40. Part 40').isVisible()).toBe(true);

  await episodes.getByRole('button', { name: 'Season 2' }).click();
  await page.getByText('No episodes for this season').waitFor();
});
