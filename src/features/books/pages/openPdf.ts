import { GlobalWorkerOptions, getDocument, PDFDataRangeTransport } from 'pdfjs-dist';
import workerUrl from 'pdfjs-dist/build/pdf.worker.min.mjs?url';
import { addressOfFile, type Book } from '../ReaderProps';
import type { BookPages, Room } from './BookPages';

GlobalWorkerOptions.workerSrc = workerUrl;

/** A canvas can't hold more everywhere. */
const MOST_PIXELS = 16_000_000;
const PART_BYTES = 2 ** 18;

/** Fonts that a file may do without, encodings of Asian scripts, and what unpacks scans. By their addresses here. */
const EXTRAS = import.meta.glob<string>('/node_modules/pdfjs-dist/{cmaps,standard_fonts,wasm}/*.{bcmap,pfb,ttf,wasm}', {
  query: '?url',
  import: 'default',
  eager: true,
});

/** Reads only those parts of the file that the shown pages need. */
export async function openPdf(book: Book): Promise<BookPages> {
  const { name, bytes } = book.files[0]!;
  const address = addressOfFile(book, name);
  const range = new PDFDataRangeTransport(bytes, null);
  const lost = new Promise<never>((_, fail) => {
    range.requestDataRange = (begin: number, end: number) => {
      const part = fetchBytes(address, { range: `bytes=${begin}-${end - 1}` });
      part.then(content => range.onDataRange(begin, content), fail);
    };
  });
  const studio = openStudio();
  const loading = getDocument({
    ownerDocument: studio.contentDocument!,
    range,
    rangeChunkSize: PART_BYTES,
    disableAutoFetch: true,
    isEvalSupported: false,
    verbosity: 0,
    useWorkerFetch: false,
    useSystemFonts: false, // each system has others, of other widths
    BinaryDataFactory: Extras,
  });
  const close = () => {
    void loading.destroy();
    studio.remove();
  };
  const begin = async () => {
    const pdf = await loading.promise;
    return { pdf, first: (await pdf.getPage(1)).getViewport({ scale: 1 }) };
  };
  const { pdf, first } = await Promise.race([begin(), lost]).catch(error => {
    close();
    throw Object.assign(error, { trouble: error.name === 'PasswordException' ? 'encrypted' : 'broken' });
  });

  /** Pages are drawn one after the other, so that the first one is there soon. */
  let last: Promise<unknown> = Promise.resolve();

  return {
    count: pdf.numPages,
    ratio: first.width / first.height,
    isDrawn: true,
    draw(number, room, signal) {
      const drawing = last.then(() => draw(number, room, signal));
      last = drawing.catch(() => {}); // who waits for the page hears of it
      return drawing;
    },
    close,
  };

  async function draw(number: number, room: Room, signal: AbortSignal): Promise<HTMLCanvasElement> {
    signal.throwIfAborted();
    const page = await Promise.race([pdf.getPage(number), lost]);
    const whole = page.getViewport({ scale: 1 });
    const fitting = Math.min(room.width / whole.width, (room.height ?? Infinity) / whole.height);
    const viewport = page.getViewport({
      scale: Math.min(fitting * devicePixelRatio, Math.sqrt(MOST_PIXELS / (whole.width * whole.height))),
    });
    const sheet = studio.contentDocument!.createElement('canvas');
    sheet.width = Math.round(viewport.width);
    sheet.height = Math.round(viewport.height);
    const drawing = page.render({ canvas: sheet, viewport });
    signal.addEventListener('abort', () => drawing.cancel());
    // The pictures of a page would stay until the book is closed, and take some 10 MB for each page of a scanned one.
    await Promise.race([drawing.promise, lost]).finally(() => page.cleanup());
    // The sheet itself would be painted within the next frame, and make it a long one.
    const { width, height } = sheet;
    const canvas = Object.assign(document.createElement('canvas'), { width, height });
    canvas.getContext('bitmaprenderer')!.transferFromImageBitmap(await createImageBitmap(sheet));
    return canvas;
  }
}

/** Each font of a PDF makes the browser style a whole document anew. This one has nothing in it. */
function openStudio(): HTMLIFrameElement {
  const studio = document.createElement('iframe');
  studio.style.cssText = 'position: absolute; width: 0; height: 0; border: 0; visibility: hidden;';
  studio.ariaHidden = 'true';
  studio.tabIndex = -1;
  return document.body.appendChild(studio);
}

class Extras {
  async fetch({ filename }: { filename: string }): Promise<Uint8Array> {
    const place = Object.keys(EXTRAS).find(path => path.endsWith(`/${filename}`));
    return fetchBytes(new URL(EXTRAS[place!]!, document.baseURI).href);
  }
}

async function fetchBytes(address: string, headers?: HeadersInit): Promise<Uint8Array> {
  const answer = await fetch(address, { headers });
  if (!answer.ok) throw new Error(`${answer.status}: ${address}`);
  return new Uint8Array(await answer.arrayBuffer());
}
