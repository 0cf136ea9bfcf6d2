import { expect, it } from 'vitest';
import { EMPTY_LIBRARY } from '../../sample/catalogue/EMPTY_LIBRARY';
import type { Item, Library } from '../../sample/catalogue/Library';
import { SampleClient } from '../../sample/server/SampleClient';
import { openSignedIn } from '../servers/openSignedIn';
import { startTestServer } from '../servers/startTestServer';

const MUSIC = '1'.repeat(32);
const ALBUM = '2'.repeat(32);
const ARTIST = { Id: '4'.repeat(32), Name: 'Oona Vesper' };
const GENRE = { Id: '7'.repeat(32), Name: 'Folk' };
/** Servers keep the artist of a song also among its people, as somebody else. */
const MUSICIAN = { Id: '8'.repeat(32), Name: ARTIST.Name };
const song = (IndexNumber: number, Name: string): Item => ({
  Id: `${IndexNumber}`.repeat(32).replace(/^./, '9'),
  Name,
  IndexNumber,
  Type: 'Audio',
  MediaType: 'Audio',
  ParentId: ALBUM,
  AlbumId: ALBUM,
  CanDelete: true,
  ArtistItems: [ARTIST],
  People: [
    { ...MUSICIAN, Type: 'Artist' },
    { Id: '5'.repeat(32), Name: 'Ines Okafor', Type: 'Writer' },
  ],
});
const person = (digit: string, Name: string): Item => ({
  Id: digit.repeat(32),
  Name,
  Type: 'Person',
  ParentId: MUSIC,
  GenreItems: [GENRE],
});
const WRITER = person('5', 'Ines Okafor');
const SONGS = [song(1, 'Paper Boats'), song(2, 'Low Tide')];
const LIBRARY: Library = {
  ...EMPTY_LIBRARY,
  views: [{ Id: MUSIC, Name: 'Music', Type: 'CollectionFolder', CollectionType: 'music', IsFolder: true }],
  items: [
    {
      Id: ALBUM,
      Name: 'Paper Moons',
      Type: 'MusicAlbum',
      ParentId: MUSIC,
      IsFolder: true,
      AlbumArtist: ARTIST.Name,
      AlbumArtists: [ARTIST],
      People: [{ Id: WRITER.Id, Name: WRITER.Name, Type: 'Writer' }],
      MediaSources: [{ Id: 'a', Name: 'Vinyl' }, { Id: 'b' }],
    },
    ...SONGS,
    WRITER,
    person('6', 'Tomasz Weir'),
    { ...MUSICIAN, Type: 'Person', ParentId: MUSIC },
  ],
  artists: [{ ...ARTIST, Type: 'MusicArtist', People: [{ Id: WRITER.Id, Name: WRITER.Name, Type: 'Composer' }] }],
};

it('tells of an album who made it and its versions, and of its makers who is like them', async () => {
  const { page } = await openAlbum({ width: 390, height: 844 });

  await page.getByRole('button', { name: 'Version: Vinyl' }).click();
  await page.getByRole('menuitemradio', { name: 'Version 2' }).click();
  await page.getByRole('button', { name: 'Version: Version 2' }).waitFor();
  await page.getByRole('link', { name: 'Ines Okafor' }).click();
  const alike = page.getByRole('region', { name: 'More like Ines Okafor' });
  await alike.getByRole('link', { name: 'Tomasz Weir' }).first().waitFor();
});

it('drops a track that another app deletes, and lists the people of an artist', async () => {
  const { page, address } = await openAlbum({ width: 1280, height: 800 });
  const tracks = page.getByRole('region', { name: 'Songs' }).getByRole('listitem');
  await expect.poll(() => tracks.count()).toBe(2);
  const other = new SampleClient(address, 'other');
  await other.signIn();
  await other.ask(`DELETE /Items/${SONGS[0]!.Id}`);
  await expect.poll(() => tracks.count()).toBe(1);
  await tracks.getByText('Low Tide').waitFor();
  await page.getByRole('link', { name: 'By Oona Vesper' }).click();
  await page.getByRole('region', { name: 'People' }).getByRole('link', { name: 'Ines Okafor' }).waitFor();
});

it('names of a song who wrote it, not its artist again, and leads from a musician to the albums', async () => {
  const { page } = await openAlbum({ width: 1280, height: 800 });
  await find('Paper Boats', 'Songs');
  const people = page.getByRole('region', { name: 'People' }).getByRole('link');
  await people.first().waitFor();
  expect(await people.allInnerTexts()).toEqual([expect.stringContaining('Ines Okafor')]);

  await find(MUSICIAN.Name, 'People');
  await page.getByRole('list', { name: 'Discography' }).getByRole('link', { name: 'Paper Moons' }).first().waitFor();

  async function find(name: string, kind: string) {
    await page.getByRole('textbox', { name: 'Search Everywhere...' }).fill(name);
    await page.keyboard.press('Enter');
    await page.locator('[role=list][aria-label=Search] a:focus').waitFor(); // else it takes the next key
    await page.getByRole('button', { name: kind, exact: true }).press('Enter');
    await page.getByRole('list', { name: 'Search' }).getByRole('link', { name }).first().press('Enter');
  }
});

it('has heard an album when its songs are heard, here or elsewhere, and takes that back', async () => {
  const { page, address } = await openAlbum({ width: 1280, height: 800 });
  const other = new SampleClient(address, 'other');
  await other.signIn();
  const listHeard = async () => {
    const answer = await other.ask(`GET /Items?parentId=${ALBUM}&isPlayed=true`);
    return ((await answer.json()) as { Items: Item[] }).Items.map(({ Name }) => Name);
  };
  const button = (name: string) => page.getByRole('article').getByRole('button', { name });
  await button('Mark as played').click();
  await expect.poll(listHeard).toEqual(['Low Tide', 'Paper Boats']);
  await button('Mark as unplayed').click();
  await expect.poll(listHeard).toEqual([]);
  for (const { Id } of SONGS) await other.ask(`POST /UserPlayedItems/${Id}`);
  await button('Mark as unplayed').waitFor();

  // Nothing tells it of an artist, or of an album that is only listed.
  await page.getByRole('link', { name: 'By Oona Vesper' }).click();
  await page.getByRole('article').getByRole('link', { name: 'Paper Moons' }).first().hover();
  await button('Mark as favorite').nth(1).waitFor();
  expect(await button('Mark as played').count()).toBe(0);
});

async function openAlbum(viewport: { width: number; height: number }) {
  const { address } = await startTestServer({ library: LIBRARY });
  const page = await openSignedIn(address, { viewport });
  await page.getByRole('link', { name: 'Paper Moons' }).first().press('Enter');
  await page.getByRole('heading', { name: 'Paper Moons' }).first().waitFor();
  return { page, address };
}
