import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { EMPTY_LIBRARY } from '../../sample/catalogue/EMPTY_LIBRARY';
import type { Item, Library } from '../../sample/catalogue/Library';
import { SampleClient } from '../../sample/server/SampleClient';
import { findAccessFaults } from '../findAccessFaults';
import { openSignedIn } from '../servers/openSignedIn';
import { startTestServer } from '../servers/startTestServer';

const WIDE = { width: 1280, height: 800 };
const PHONE = { width: 360, height: 740 };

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
const episode = (number: number, fields: Partial<Item> = {}): Item => ({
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
  ...fields,
});
const series: Item = { Id: SERIES, Name: 'Endless', Type: 'Series', ParentId: SHOWS, IsFolder: true };
const libraryOf = (...items: Item[]): Library => ({
  ...EMPTY_LIBRARY,
  views: [{ Id: SHOWS, Name: 'Shows', Type: 'CollectionFolder', CollectionType: 'tvshows' }],
  items,
});

it('goes on where the user is in a series of three hundred episodes, also when another app plays one', async () => {
  const episodesOfFirst = Array.from({ length: 300 }, (_, index) => episode(index + 1));
  const library = libraryOf(series, season(FIRST_SEASON, 1), season(SECOND_SEASON, 2), ...episodesOfFirst);
  const server = await startTestServer({ library });
  const other = new SampleClient(server.address, 'tv');
  await other.signIn();
  await other.ask(`POST /UserPlayedItems/${episodeId(150)}`);

  const page = await openSeries(server.address);
  const next = page.getByRole('region', { name: 'Next up' });
  await next.getByText('Part 151').waitFor();
  await other.ask(`POST /UserPlayedItems/${episodeId(151)}`);
  await next.getByText('Part 152').waitFor();

  const episodes = page.getByRole('region', { name: 'Episodes' });
  expect(await episodes.getByRole('listitem').count()).toBe(10);
  server.misbehave({ status: 500, at: '/Items' });
  await episodes.getByRole('button', { name: 'Show More Episodes' }).press('Enter');
  await episodes.getByRole('link', { name: '11. Part 11' }).and(page.locator(':focus')).waitFor();
  const scroll = () =>
    page
      .locator('main')
      .last()
      .evaluate(place => place.scrollTo({ top: 1e6, behavior: 'instant' }));
  const scrollTo = async (last: number) => {
    await expect.poll(async () => scroll().then(() => episodes.getByRole('listitem').count())).toBe(last);
  };
  await scrollTo(300);
  await episodes.getByText('Error loading episodes').waitFor();
  server.misbehave({});
  const retry = episodes.getByRole('button', { name: 'Retry' });
  await retry.press('Enter', { timeout: 5000 }).catch(() => {}); // it may have tried by itself, as the page moves
  await episodes.getByText('300. Part 300').waitFor();
  await episodes.getByText('40. Part 40').scrollIntoViewIfNeeded();

  await other.ask(`DELETE /Items/${episodeId(35)}`);
  await episodes.getByText('35. Part 35').waitFor({ state: 'detached' });
  expect(await episodes.getByText('40. Part 40').isVisible()).toBe(true);

  await episodes.getByRole('button', { name: 'Season 2' }).click();
  await page.getByText('No episodes for this season').waitFor();
});

it('stays in the season where the user marks the last episode', async () => {
  const inSecond = { ParentIndexNumber: 2, ParentId: SECOND_SEASON, SeasonId: SECOND_SEASON };
  const library = libraryOf(
    series,
    season(FIRST_SEASON, 1),
    season(SECOND_SEASON, 2),
    episode(1),
    episode(2, inSecond),
  );
  const page = await openSeries((await startTestServer({ library })).address);
  const last = page.getByRole('region', { name: 'Episodes' }).getByRole('link', { name: '1. Part 1' });
  await last.click({ button: 'right' });
  await page.getByRole('menuitem', { name: 'Mark as played' }).press('Enter');
  await page.getByRole('region', { name: 'Next up' }).getByText('Part 2').waitFor();
  expect(await last.isVisible()).toBe(true);
});

it('shows seasons and episodes with odd data whole, on a wide page and on a phone', async () => {
  const GenreItems = [{ Id: idOf(5), Name: 'Mystery' }];
  const library = libraryOf(
    { ...series, People: [{ Id: idOf(6), Name: 'Ada', Type: 'Actor' }] },
    { ...season(FIRST_SEASON, 1), Name: '', GenreItems },
    { ...season(SECOND_SEASON, 2), Name: 'الطريق الطويل', GenreItems },
    episode(1, { Name: '', RunTimeTicks: undefined }),
    episode(2, { Name: 'x'.repeat(200), Overview: 'y'.repeat(2000) }),
    episode(3, { Name: 'الطريق', Overview: 'رحلة طويلة.', IndexNumber: undefined }),
  );
  const server = await startTestServer({ library });
  const page = await openSeries(server.address);
  const check = async () => {
    for (const size of [PHONE, WIDE]) {
      await page.setViewportSize(size);
      await page.getByRole('region', { name: 'Episodes' }).getByText('الطريق', { exact: true }).waitFor();
      const place = page.getByRole('main').last();
      expect(await place.evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth)).toBe(0);
      expect(await findAccessFaults(page)).toEqual([]);
    }
  };
  await check();
  await page.getByRole('region', { name: 'Seasons' }).getByRole('link', { name: 'Season 1' }).press('Enter');
  await page.getByRole('heading', { name: 'Endless - Season 1' }).waitFor();
  await check();
  const beside = page.getByRole('complementary').getByRole('region', { name: 'You may also like' });
  await beside.getByRole('link', { name: 'Endless - الطريق الطويل' }).waitFor();
});

async function openSeries(serverAddress: string): Promise<Page> {
  const page = await openSignedIn(serverAddress, { viewport: WIDE });
  await page.getByRole('link', { name: 'Shows', exact: true }).first().click();
  await page.getByRole('list', { name: 'Shows' }).getByRole('link', { name: 'Endless' }).first().press('Enter');
  return page;
}
