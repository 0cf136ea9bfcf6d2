import { expect, it } from 'vitest';
import { EMPTY_LIBRARY } from '../../sample/catalogue/EMPTY_LIBRARY';
import type { Item, Library } from '../../sample/catalogue/Library';
import { openSignedIn } from '../servers/openSignedIn';
import { startTestServer } from '../servers/startTestServer';

const MUSIC = '1'.repeat(32);
const ALBUM = '2'.repeat(32);
const SONG = '3'.repeat(32);
const ARTIST = '4'.repeat(32);
const PERSON = '5'.repeat(32);
const VIDEO = '6'.repeat(32);
const view: Item = { Id: MUSIC, Name: 'Music', Type: 'CollectionFolder', CollectionType: 'music', IsFolder: true };
const by = { AlbumArtist: 'Nobody', AlbumArtists: [{ Id: ARTIST, Name: 'Nobody' }] };
const person = { Id: PERSON, Name: 'Somebody', Type: 'Actor' };
const LIBRARY: Library = {
  ...EMPTY_LIBRARY,
  views: [view],
  items: [
    { Id: ALBUM, Name: 'Untitled', Type: 'MusicAlbum', ParentId: MUSIC, IsFolder: true, ...by },
    { Id: SONG, Name: 'Take 9', Type: 'Audio', MediaType: 'Audio', ParentId: ALBUM, AlbumId: ALBUM },
    { Id: VIDEO, Name: 'At home', Type: 'Video', MediaType: 'Video', ParentId: MUSIC, People: [person] },
  ],
  artists: [{ Id: ARTIST, Name: 'Nobody', Type: 'MusicArtist' }],
  people: [{ Id: PERSON, Name: 'Somebody', Type: 'Person' }],
};

/** In the middle of a card lies its play button. */
const CORNER = { position: { x: 12, y: 12 } };

it('opens an album without year and cover, its artist, and a person without works', async () => {
  const server = await startTestServer({ library: LIBRARY });
  const page = await openSignedIn(server.address);
  await page.getByRole('link', { name: 'Untitled' }).first().click(CORNER);
  await page.getByRole('region', { name: 'Songs' }).getByText('Take 9').waitFor();

  await page.getByRole('link', { name: 'By Nobody' }).click();
  const albums = page.getByRole('list', { name: 'Discography' }).getByRole('listitem');
  await albums.waitFor();
  expect(await page.getByRole('button', { name: 'Singles' }).count()).toBe(0);

  await page.getByRole('link', { name: 'Home', exact: true }).click();
  await page.getByRole('link', { name: 'At home' }).first().click(CORNER);
  await page.getByRole('link', { name: 'Somebody' }).click();
  await page.getByRole('heading', { name: 'Somebody', level: 1 }).waitFor();
  await page.getByText('No information available').waitFor();
});
