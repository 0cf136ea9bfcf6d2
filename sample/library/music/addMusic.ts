import { join } from 'node:path';
import sharp from 'sharp';
import type { Item, ItemExtras } from '../../catalogue/Library';
import { createItem } from '../createItem';
import { describePictures } from '../describePictures';
import { findSource } from '../findSource';
import type { AddPart, LibraryPart } from '../LibraryPart';
import { makeId } from '../makeId';
import type { Workshop } from '../Workshop';
import { ALBUMS, type Album } from './albums';
import { createSong } from './createSong';

/** Shows each album as soon as all its songs are there, and then a playlist of some of them. */
export async function addMusic(workshop: Workshop, add: AddPart): Promise<void> {
  const albums = await Promise.all(
    ALBUMS.map(async album => {
      const part = await makeAlbum(workshop, album);
      add(part);
      return part;
    }),
  );
  add(makePlaylist(albums));
}

async function makeAlbum(workshop: Workshop, album: Album): Promise<LibraryPart> {
  const cover = await describePictures(workshop, { Primary: [findSource(`art/${album.cover}`)] });
  const portrait = await describePictures(workshop, {
    Primary: [await cutPortrait(workshop, album)],
    ...(album.landscape && { Backdrop: [findSource(`art/${album.landscape}`)] }),
  });
  const discs = await Promise.all(
    album.discs.map(async ({ length }, disc) => {
      const songs: Awaited<ReturnType<typeof createSong>>[] = [];
      // One after the other: other albums are made at the same time.
      for (let track = 0; track < length; track++) songs.push(await createSong(workshop, album, cover, disc, track));
      return songs;
    }),
  );
  const songs = discs.flat();
  const runTimeTicks = songs.reduce((sum, { item }) => sum + Number(item.RunTimeTicks), 0);
  const artistPlace = `Music/${album.artist}`;
  const folder = {
    IsFolder: true,
    DateLastMediaAdded: '0001-01-01T00:00:00.0000000Z',
    Genres: album.genres,
    RunTimeTicks: runTimeTicks,
    CumulativeRunTimeTicks: runTimeTicks,
    RecursiveItemCount: songs.length,
  };
  const artist = createItem(artistPlace, {
    ...folder,
    ...portrait.fields,
    Name: album.artist,
    Type: 'MusicArtist',
    Path: join(workshop.folder, artistPlace),
    ParentId: makeId('Views/Music'),
    Overview: album.aboutArtist,
    ChildCount: 1,
  });
  const { BackdropImageTags, ImageBlurHashes } = portrait.fields;
  const landscape = album.landscape && {
    ParentBackdropItemId: artist.Id,
    ParentBackdropImageTags: BackdropImageTags,
    ImageBlurHashes: { ...cover.fields.ImageBlurHashes, Backdrop: ImageBlurHashes.Backdrop },
  };
  const place = `${artistPlace}/${album.name}`;
  const { AlbumArtist, AlbumArtists, PremiereDate, ProductionYear } = songs[0]!.item;
  const ArtistItems = collectNames(songs, 'ArtistItems');
  const item = createItem(place, {
    ...folder,
    ...cover.fields,
    ...landscape,
    Name: album.name,
    Type: 'MusicAlbum',
    Path: join(workshop.folder, place),
    ParentId: artist.Id,
    Overview: album.overview,
    DateCreated: PremiereDate,
    PremiereDate,
    ProductionYear,
    People: collectNames(songs, 'People'),
    ChildCount: songs.length,
    Artists: ArtistItems.map(({ Name }) => Name),
    ArtistItems,
    AlbumArtist,
    AlbumArtists,
  });
  const extras: Record<string, ItemExtras> = {
    [artist.Id]: { images: portrait.images },
    [item.Id]: { images: cover.images },
    ...Object.fromEntries(songs.map(song => [song.item.Id, song.extras])),
  };
  return { items: [item, ...songs.map(song => ({ ...song.item, ...landscape }))], artists: [artist], extras };
}

/** Everybody whom the songs name, once. */
function collectNames(songs: { item: Item }[], field: 'ArtistItems' | 'People') {
  const named = songs.flatMap(({ item }) => item[field] as { Name: string; Id: string; Type?: string }[]);
  return [...new Map(named.map(one => [`${one.Type} ${one.Id}`, one])).values()];
}

/** Artists are shown by a part of their cover. */
function cutPortrait(workshop: Workshop, { artist, cover, portrait }: Album): Promise<string> {
  const [left, top, size] = portrait;
  return workshop.keep(`${artist}.webp`, [cover, portrait], file =>
    sharp(findSource(`art/${cover}`))
      .extract({ left, top, width: size, height: size })
      .resize(500)
      .toFile(file),
  );
}

const PLAYLIST = [
  'Last Boat, First Light',
  'Drizzle on Tin',
  'Paper Moons',
  'La puerta azul',
  'Tea at the Desk',
  'Home by the Long Way',
  'Unnamed Lake',
];

function makePlaylist(albums: LibraryPart[]): LibraryPart {
  const items = albums.flatMap(album => album.items);
  const songs = PLAYLIST.map(name => items.find(({ Name, Type }) => Name === name && Type === 'Audio')!);
  const album = items.find(({ Id }) => Id === songs[0]!.AlbumId)!;
  const { ImageTags, ImageBlurHashes, PrimaryImageAspectRatio } = album;
  const playlist = createItem('Playlists/Slow Sunday', {
    Name: 'Slow Sunday',
    Type: 'Playlist',
    ParentId: makeId('Views/Playlists'),
    IsFolder: true,
    MediaType: 'Audio',
    Genres: [...new Set(songs.flatMap(({ Genres }) => Genres as string[]))],
    RunTimeTicks: songs.reduce((sum, { RunTimeTicks }) => sum + Number(RunTimeTicks), 0),
    RecursiveItemCount: songs.length,
    ChildCount: songs.length,
    ImageTags,
    ImageBlurHashes,
    PrimaryImageAspectRatio,
  });
  const images = albums.find(({ extras }) => extras?.[album.Id])!.extras![album.Id]!.images;
  return { items: [playlist], extras: { [playlist.Id]: { images, members: songs.map(({ Id }) => Id) } } };
}
