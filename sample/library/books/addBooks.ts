import { readFile } from 'node:fs/promises';
import type { Item } from '../../catalogue/Library';
import { createItem } from '../createItem';
import { listChapters } from '../describeMedia';
import { describePictures } from '../describePictures';
import { describeSound } from '../describeSound';
import type { AddPart } from '../LibraryPart';
import { makeId } from '../makeId';
import type { Workshop } from '../Workshop';
import { CLOUD_PAGES, drawGuideCover, GUIDE } from './clouds';
import { listComicPages } from './comic';
import { drawPicture } from './pictures/drawPicture';
import { cloud, disc, ferry, lighthouse, type Size, sea, sky, stars } from './pictures/scenery';
import { AUDIO_BOOK, recordAudioBook } from './recordAudioBook';
import { CHAPTERS, STORY } from './story';
import { writeEpub } from './writeEpub';
import { writePdf } from './writePdf';
import { writeZip } from './writeZip';

/** A story, a guide, a comic and an audio book, each as soon as it is there. */
export async function addBooks(workshop: Workshop, add: AddPart): Promise<void> {
  await Promise.all([addStory, addGuide, addComic, addAudioBook].map(addBook => addBook(workshop, add)));
}

const COVER: Size = [800, 1200];
const SQUARE_COVER: Size = [800, 800];

async function addStory(workshop: Workshop, add: AddPart): Promise<void> {
  const cover = await draw(workshop, 'cover.jpg', COVER, STORY.cover(COVER));
  const pictures: Record<string, string> = { cover };
  for (const { picture } of CHAPTERS) {
    if (!picture) continue;
    const size: Size = [800, 500];
    pictures[picture.name] = await draw(workshop, `${picture.name}.jpg`, size, picture.draw(size));
  }
  const path = await workshop.keep(`${STORY.title}.epub`, [STORY, CHAPTERS, pictures], file =>
    writeEpub(file, pictures),
  );
  add(await describeBook(workshop, path, cover, STORY));
}

async function addGuide(workshop: Workshop, add: AddPart): Promise<void> {
  const cover = await draw(workshop, 'cover.jpg', COVER, drawGuideCover(COVER));
  const path = await workshop.keep(`${GUIDE.title}.pdf`, [GUIDE, CLOUD_PAGES], writePdf);
  add(await describeBook(workshop, path, cover, GUIDE));
}

const COMIC = {
  title: 'The Balloon Post',
  author: 'Noor Lindqvist',
  year: 2022,
  about: 'A letter, a red balloon and the wrong wind. A comic without a single word.',
};

async function addComic(workshop: Workshop, add: AddPart): Promise<void> {
  const pages = await Promise.all(
    listComicPages().map(({ size, pieces }, index) => draw(workshop, `Page ${index + 1}.png`, size, pieces)),
  );
  const path = await workshop.keep(`${COMIC.title}.cbz`, pages, async file => {
    const contents = await Promise.all(pages.map(page => readFile(page)));
    await writeZip(
      file,
      contents.map((content, index) => ({ name: `Page ${index + 1}.png`, content, isStored: true })),
    );
  });
  add(await describeBook(workshop, path, pages[0]!, COMIC, pages.length * TICKS_OF_COMIC_PAGE));
}

/** The position in a book is a share of its "run time", as the server counts it. */
const TICKS_OF_BOOK = 10_000_000;
const TICKS_OF_COMIC_PAGE = 10_000;

interface Book {
  title: string;
  author: string;
  year: number;
  about: string;
}

async function describeBook(workshop: Workshop, path: string, cover: string, book: Book, RunTimeTicks = TICKS_OF_BOOK) {
  const { fields, images } = await describePictures(workshop, { Primary: [cover] });
  const item = createItem(`Books/${book.title}`, {
    ...fields,
    ...describeText(book),
    Type: 'Book',
    Path: path,
    MediaType: 'Book',
    RunTimeTicks,
    SeriesName: '',
  });
  delete item.IsFolder; // the server doesn't tell it of books
  return { items: [item], extras: { [item.Id]: { images } } };
}

function describeText({ title, author, year, about }: Book) {
  const releasedAt = `${year}-01-01T00:00:00.0000000Z`;
  return {
    Name: title,
    ParentId: makeId('Views/Books'),
    IsFolder: false,
    Overview: about,
    ProductionYear: year,
    DateCreated: releasedAt,
    PremiereDate: releasedAt,
    People: [{ Name: author, Id: makeId(`Person/${author}`), Role: '', Type: 'Author' }],
  };
}

async function addAudioBook(workshop: Workshop, add: AddPart): Promise<void> {
  const { title, author } = AUDIO_BOOK;
  const cover = await draw(workshop, 'cover.jpg', SQUARE_COVER, [
    sky('#0e1a33', '#5c5f93', SQUARE_COVER),
    stars(120, SQUARE_COVER),
    disc(560, 220, 90, '#fdf0cf'),
    cloud(250, 300, 60, '#3d4a74'),
    sea('#1d3a5b', 540, SQUARE_COVER),
    lighthouse(170, 560, 1.3),
    ferry(540, 600, 1.2),
  ]);
  const [path, { fields, images }] = await Promise.all([
    recordAudioBook(workshop, cover),
    describePictures(workshop, { Primary: [cover] }),
  ]);
  const place = `Books/${title}`;
  const source = await describeSound(workshop, path, makeId(place));
  const artist = { Name: author, Id: makeId(`Music/${author}`) };
  const item: Item = createItem(place, {
    ...fields,
    ...describeText(AUDIO_BOOK),
    Type: 'AudioBook',
    Path: path,
    MediaType: 'Audio',
    Container: source.Container,
    RunTimeTicks: source.RunTimeTicks,
    HasLyrics: false,
    MediaSources: [source],
    MediaStreams: source.MediaStreams,
    Chapters: await listChapters(workshop, path),
    Album: title,
    Artists: [author],
    ArtistItems: [artist],
    AlbumArtist: author,
    AlbumArtists: [artist],
  });
  add({ items: [item], extras: { [item.Id]: { images } } });
}

function draw(workshop: Workshop, name: string, size: Size, pieces: string[]): Promise<string> {
  return workshop.keep(name, [size, pieces], file => drawPicture(size, pieces, file));
}
