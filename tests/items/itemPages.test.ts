import { expect, it } from 'vitest';
import { EMPTY_LIBRARY } from '../../sample/catalogue/EMPTY_LIBRARY';
import type { Item, Library } from '../../sample/catalogue/Library';
import { SampleClient } from '../../sample/server/SampleClient';
import { findAccessFaults } from '../findAccessFaults';
import { openSignedIn } from '../servers/openSignedIn';
import { startTestServer } from '../servers/startTestServer';

const FILMS = '0a1b2c3d4e5f60718293a4b5c6d7e8f9';
const WIDE = { width: 1280, height: 800 };
const PHONE = { width: 360, height: 740 };

const film = (number: number, fields: Partial<Item>): Item => ({
  Id: `6f1e0c5f8f7e4a1d9a3b5c7d9e1f2a${number + 10}`,
  Name: 'A film',
  Type: 'Movie',
  MediaType: 'Video',
  ParentId: FILMS,
  RunTimeTicks: 600_000_000,
  ...fields,
});
const GenreItems = [{ Id: 'drama', Name: 'Drama' }];
const track = (Type: string, Index: number, DisplayTitle: string) => ({ Type, Index, DisplayTitle });

/** Versions and further parts are items of their own, though no list has them. */
const OTHER_CUT = film(80, {});
const SECOND_PART = film(81, { Type: 'Video', ParentId: undefined });
const TWO_PARTS = film(7, {
  Name: 'Two Reels',
  PartCount: 2,
  MediaSources: [{ Id: 'reel', MediaStreams: [] }],
  GenreItems,
});
const VERSIONS = film(0, {
  Name: 'Two Cuts',
  CanDelete: true,
  MediaSources: [
    {
      Id: film(0, {}).Id,
      Name: 'Cinema',
      Path: '/films/Two Cuts/Two Cuts - Cinema.mkv',
      MediaStreams: [track('Audio', 1, 'English'), track('Subtitle', 2, 'Danish')],
    },
    {
      Id: OTHER_CUT.Id,
      Path: '/films/Two Cuts/Two Cuts - Long.mkv',
      MediaStreams: [track('Audio', 1, 'French'), track('Audio', 2, 'Greek')],
      DefaultAudioStreamIndex: 2,
    },
  ],
});
const PHOTO = film(8, { Name: 'Panorama', Type: 'Photo', MediaType: 'Photo', PrimaryImageAspectRatio: 5 });
const ODD = [
  film(1, { Name: 'Bare', CanDelete: true, GenreItems }),
  film(2, { Name: `The ${'very '.repeat(38)}long road`, Overview: 'x'.repeat(2000), OriginalTitle: 'Y'.repeat(200) }),
  film(3, { Name: 'الطريق الطويل إلى البيت', Overview: 'رحلة طويلة.', Taglines: ['إلى البيت'] }),
  film(4, {
    Name: 'Crowd',
    People: Array.from({ length: 30 }, (_, n) => ({ Id: 'same', Name: n % 2 ? 'W'.repeat(90) : '', Type: 'Actor' })),
    GenreItems: Array.from({ length: 25 }, (_, n) => ({ Id: `${n}`, Name: `Genre ${n}` })),
  }),
  film(5, { Name: 'Episode without a series', Type: 'Episode' }),
  film(6, { Name: 'Empty collection', Type: 'BoxSet', MediaType: 'Unknown', IsFolder: true }),
  PHOTO,
];
const LIBRARY: Library = {
  ...EMPTY_LIBRARY,
  views: [{ Id: FILMS, Name: 'Films', Type: 'CollectionFolder' }],
  items: [VERSIONS, TWO_PARTS, SECOND_PART, ...ODD],
  extras: { [TWO_PARTS.Id]: { parts: [SECOND_PART.Id] } },
};

it('shows items with odd data whole, on a wide page and on a phone', async () => {
  const { page, open } = await openApp();
  for (const item of ODD) {
    await open(item);
    for (const size of [PHONE, WIDE]) {
      await page.setViewportSize(size);
      const place = page.getByRole('main').last();
      expect(await place.evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth), item.Name).toBe(0);
      expect(await findAccessFaults(page), item.Name).toEqual([]);
    }
    await page.keyboard.press('Escape');
  }
});

it('opens with the focus on "Play" in a narrow window too, and else on what can be done', async () => {
  const { page, open } = await openApp(PHONE);
  const focused = (name: string) => page.getByRole('button', { name, exact: true }).and(page.locator(':focus'));
  await open(VERSIONS);
  await focused('Play').waitFor();
  await page.keyboard.press('Tab');
  await focused('Mark as favorite').waitFor();
  await page.keyboard.press('Escape');
  await open(PHOTO);
  await focused('Mark as favorite').waitFor();
});

it('offers the tracks of the version that is chosen, and deletes a film only as a whole', async () => {
  const { page, server, open } = await openApp();
  await open(VERSIONS);
  await page.getByText('English', { exact: true }).waitFor();
  await page.getByRole('button', { name: 'Subtitle: Disabled' }).waitFor();
  await page.getByRole('button', { name: 'Version: Cinema' }).press('Enter');
  await page.getByRole('menuitemradio', { name: 'Version 2' }).press('Enter');
  await page.getByRole('button', { name: 'Audio: Greek' }).waitFor();
  await page.keyboard.press('ArrowUp');
  await page.getByRole('button', { name: 'Play', exact: true }).and(page.locator(':focus')).waitFor();

  await page.getByRole('article').getByRole('button', { name: 'More', exact: true }).click();
  await page.getByRole('menuitem', { name: 'Delete from library' }).click();
  const question = page.getByRole('dialog', { name: 'Two Cuts' });
  await question.getByText('Two Cuts - Cinema.mkv\nTwo Cuts - Long.mkv').waitFor();
  await question.getByRole('button', { name: 'Cancel' }).and(page.locator(':focus')).waitFor();
  expect(server.received.some(({ method }) => method === 'DELETE')).toBe(false);
  await question.getByRole('button', { name: 'Delete' }).click();
  const films = page.getByRole('list', { name: 'Films' });
  await films.getByRole('link', { name: 'Two Cuts' }).first().waitFor({ state: 'detached' });
  await films.getByRole('link', { name: 'Two Reels' }).first().waitFor();
});

it('takes a title out of the row of similar ones once it is deleted there', async () => {
  const { page, open } = await openApp();
  await open(TWO_PARTS);
  const similar = page.getByRole('region', { name: 'You may also like' }).getByRole('link', { name: 'Bare' }).first();
  await similar.click({ button: 'right', position: { x: 12, y: 12 } });
  await page.getByRole('menuitem', { name: 'Delete from library' }).click();
  await page.getByRole('dialog', { name: 'Bare' }).getByRole('button', { name: 'Delete' }).click();
  await similar.waitFor({ state: 'detached' });
});

it('counts both files of a film, and marks both', async () => {
  const { page, server, open } = await openApp();
  const other = new SampleClient(server.address);
  await other.signIn();
  await open(TWO_PARTS);
  await page.getByText('2 minutes').waitFor();
  await page.getByRole('article').getByRole('button', { name: 'Play', exact: true }).waitFor();

  const body = { ItemId: SECOND_PART.Id, PositionTicks: 300_000_000 };
  for (const report of ['', '/Stopped']) await other.ask(`POST /Sessions/Playing${report}`, body);
  await page.getByRole('article').getByRole('button', { name: 'Resume', exact: true }).waitFor();
  await page.getByRole('article').getByRole('button', { name: 'Mark as played' }).click();
  await page.getByRole('article').getByRole('button', { name: 'Play', exact: true }).waitFor();
  const answer = await other.ask(`GET /Items/${SECOND_PART.Id}`);
  expect(await answer.json()).toMatchObject({ UserData: { Played: true } });
});

it('says so when the film of an open page is deleted elsewhere', async () => {
  const { page, server, open } = await openApp();
  const other = new SampleClient(server.address);
  await other.signIn();
  await open(ODD[0]!);
  await other.ask(`DELETE /Items/${ODD[0]!.Id}`);
  await page.getByText('This is no longer on the server').waitFor();
  expect(await page.getByRole('button', { name: 'Play', exact: true }).count()).toBe(0);
});

it('shows what the card knew when an item can not be had, and tries again', async () => {
  const { page, server, open } = await openApp();
  server.misbehave({ status: 500, at: `/Items/${VERSIONS.Id}` });
  await open(VERSIONS);
  await page.getByText('Could not fetch item details.').waitFor();
  const retry = page.getByRole('button', { name: 'Retry' });
  await page.setViewportSize({ ...WIDE, height: 600 });
  expect((await retry.boundingBox())!.y).toBeLessThan(600);
  server.misbehave({});
  await retry.click();
  await page.getByRole('button', { name: 'Version: Cinema' }).waitFor();
});

/** The library, from which `open` leads to the page of an item. */
async function openApp(viewport = WIDE) {
  const server = await startTestServer({ library: LIBRARY });
  const page = await openSignedIn(server.address, { viewport });
  await page.getByRole('link', { name: 'Films', exact: true }).first().click();
  const open = async ({ Name }: Item) => {
    await page.getByRole('list', { name: 'Films' }).getByRole('link', { name: Name }).first().press('Enter');
    await page.locator('article[aria-busy=false]').getByRole('heading', { name: Name }).first().waitFor();
  };
  return { server, page, open };
}
