import { addressOfFile, type Book } from '../ReaderProps';
import type { BookPages } from './BookPages';

/** A picture file for each page. */
export async function openComic(book: Book): Promise<BookPages> {
  const draw = async (page: number) => {
    const picture = new Image();
    picture.src = addressOfFile(book, book.files[page - 1]!.name);
    await picture.decode(); // else the first frame with it would take long
    return picture;
  };
  return { count: book.files.length, ratio: await measure(book), isDrawn: false, draw, close() {} };
}

/** Of the cover. The beginning of a picture tells its size. */
async function measure(book: Book): Promise<number> {
  const cover = new Image();
  cover.src = addressOfFile(book, book.files[0]!.name);
  await new Promise(resolve => {
    cover.onload = resolve;
    cover.onerror = resolve; // the other pages may be whole
  });
  return cover.naturalWidth / cover.naturalHeight || USUAL_RATIO;
}

const USUAL_RATIO = 2 / 3;
