import { writeFile } from 'node:fs/promises';
import sharp from 'sharp';
import type { Item, ItemExtras } from '../../catalogue/Library';
import { createItem } from '../createItem';
import type { DescribedPictures } from '../describePictures';
import { describeSound } from '../describeSound';
import { makeId } from '../makeId';
import type { Workshop } from '../Workshop';
import type { Album, Song } from './albums';
import { composeSong } from './composeSong';
import { FORMATS, recordSong } from './recordSong';

/** Records a song of an album and tells about it. Disc and track count from zero. */
export async function createSong(
  workshop: Workshop,
  album: Album,
  cover: DescribedPictures,
  disc: number,
  track: number,
): Promise<{ item: Item; extras: ItemExtras }> {
  const song = album.discs[disc]![track]!;
  const artists = [song.singer ?? album.artist, ...(song.guest ? [song.guest] : [])];
  const title = `${album.name}: ${song.name}`;
  const number = String(track + 1).padStart(2, '0');
  const fileName = `${album.discs.length > 1 ? `${disc + 1}-` : ''}${number} ${song.name.replaceAll(':', ' -')}`;
  const path = await recordSong(workshop, {
    fileName,
    title,
    style: album.style,
    format: album.format,
    cover: await writeJpeg(workshop, cover.images.Primary![0]!),
    tags: {
      title: song.name,
      artist: artists.join('; '),
      album: album.name,
      album_artist: album.artist,
      genre: album.genres.join('; '),
      date: album.year,
      track: `${track + 1}/${album.discs[disc]!.length}`,
      disc: `${disc + 1}/${album.discs.length}`,
    },
  });

  const albumPlace = `Music/${album.artist}/${album.name}`;
  const place = `${albumPlace}/${disc + 1}-${number} ${song.name}`;
  const source = await describeSound(workshop, path, makeId(place));
  const lyrics = song.words && timeWords(song.words, composeSong(title, album.style).phrasesAtSeconds);
  if (lyrics) {
    const file = await writeLyrics(workshop, fileName, lyrics);
    source.MediaStreams.push(describeLyrics(file, source.MediaStreams.length));
  }
  const nameArtist = (name: string) => ({ Name: name, Id: makeId(`Music/${name}`) });
  const inCast = (name: string, Type: string) => ({ Name: name, Id: makeId(`Person/${name}`), Role: '', Type });
  const { ImageTags, ImageBlurHashes } = cover.fields;
  const releasedAt = `${album.year}-01-01T00:00:00.0000000Z`;
  const hasCover = FORMATS[album.format].holdsCover;
  const item = createItem(place, {
    Name: song.name,
    Type: 'Audio',
    ParentId: makeId(albumPlace),
    Path: path,
    IsFolder: false,
    MediaType: 'Audio',
    Container: source.Container,
    SortName: `${String(disc + 1).padStart(4, '0')} - ${String(track + 1).padStart(4, '0')} - ${song.name}`,
    HasLyrics: !!lyrics,
    DateCreated: releasedAt,
    PremiereDate: releasedAt,
    ProductionYear: album.year,
    Genres: album.genres,
    RunTimeTicks: source.RunTimeTicks,
    IndexNumber: track + 1,
    ParentIndexNumber: disc + 1,
    MediaSources: [source],
    MediaStreams: source.MediaStreams,
    People: [inCast(album.artist, 'AlbumArtist'), ...artists.map(name => inCast(name, 'Artist'))],
    Artists: artists,
    ArtistItems: artists.map(nameArtist),
    Album: album.name,
    AlbumId: makeId(albumPlace),
    AlbumPrimaryImageTag: ImageTags.Primary,
    AlbumArtist: album.artist,
    AlbumArtists: [nameArtist(album.artist)],
    ImageBlurHashes,
    ...(hasCover && { ImageTags, PrimaryImageAspectRatio: 1 }),
  });
  return { item, extras: { ...(hasCover && { images: cover.images }), ...(lyrics && { lyrics }) } };
}

/** Music files hold their cover as a JPEG. */
function writeJpeg(workshop: Workshop, cover: string): Promise<string> {
  return workshop.keep('cover.jpg', cover, file => sharp(cover).toFile(file));
}

type Lyrics = NonNullable<ItemExtras['lyrics']>;

function timeWords({ lines, timed }: NonNullable<Song['words']>, phrasesAtSeconds: number[]): Lyrics {
  if (!timed) return lines.map(Text => ({ Text }));
  return lines.map((Text, index) => ({ Text, Start: Math.round(phrasesAtSeconds[index]! * 100) * 100_000 }));
}

function writeLyrics(workshop: Workshop, fileName: string, lyrics: Lyrics): Promise<string> {
  const text = lyrics.map(({ Text, Start }) => (Start === undefined ? Text : `[${formatTime(Start)}]${Text}`));
  const ending = lyrics[0]!.Start === undefined ? 'txt' : 'lrc';
  return workshop.keep(`${fileName}.${ending}`, text, file => writeFile(file, `${text.join('\n')}\n`));
}

function formatTime(ticks: number): string {
  const seconds = ticks / 10_000_000;
  return `${String(Math.floor(seconds / 60)).padStart(2, '0')}:${(seconds % 60).toFixed(2).padStart(5, '0')}`;
}

function describeLyrics(path: string, index: number) {
  return {
    VideoRange: 'Unknown',
    VideoRangeType: 'Unknown',
    AudioSpatialFormat: 'None',
    IsInterlaced: false,
    IsDefault: false,
    IsForced: false,
    IsHearingImpaired: false,
    IsOriginal: false,
    Type: 'Lyric',
    Index: index,
    IsExternal: false,
    IsTextSubtitleStream: false,
    SupportsExternalStream: false,
    Path: path,
  };
}
