import type { RequestListener } from 'node:http';
import { extname } from 'node:path';
import { convertToHtml } from './convertToHtml';
import type { Archive } from './openArchive';

const TYPES: Record<string, string> = {
  '.avif': 'image/avif',
  '.bmp': 'image/bmp',
  '.css': 'text/css',
  '.gif': 'image/gif',
  '.jpeg': 'image/jpeg',
  '.jpg': 'image/jpeg',
  '.mp3': 'audio/mpeg',
  '.mp4': 'video/mp4',
  '.otf': 'font/otf',
  '.pdf': 'application/pdf',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.webp': 'image/webp',
  '.woff': 'font/woff',
  '.woff2': 'font/woff2',
};

/**
 * Answers "/KEY/NAME" with that file of the book, and with "?html" reads a chapter as a browser reads a careless page.
 * Whatever a book holds can run nothing and load nothing but the files of the same book: not even the other routes of
 * the host, which would load from elsewhere for it.
 */
export function serveBooks(address: string, findBook: (key: string) => Archive | undefined): RequestListener {
  return async (request, response) => {
    const [, key = '', path = '', query] = /^\/([^/]+)\/([^?]*)(\?html)?$/.exec(request.url!) ?? [];
    try {
      const name = decodeURIComponent(path);
      const book = findBook(key)!;
      const [, start, last] = (book.readPart && /^bytes=(\d+)-(\d+)$/.exec(request.headers.range ?? '')) ?? [];
      const content = last ? await book.readPart!(Number(start), Number(last) + 1) : await book.read(name);
      const chapterType = query ? `text/html; charset=${nameEncoding(content)}` : 'application/xhtml+xml';
      const own = `${address}${key}/`;
      response
        .writeHead(last ? 206 : 200, {
          'content-type': TYPES[extname(name).toLowerCase()] ?? chapterType,
          'content-security-policy':
            `default-src 'none'; img-src ${own} data:; media-src ${own}; font-src ${own} data:; ` +
            `style-src ${own} 'unsafe-inline'; base-uri 'none'; form-action 'none'; sandbox allow-same-origin`,
          'x-content-type-options': 'nosniff',
          'referrer-policy': 'no-referrer',
          'cross-origin-resource-policy': 'same-origin',
        })
        .end(query ? convertToHtml(content) : content);
    } catch {
      response.writeHead(404).end(); // the page tells the user, or does without the picture
    }
  };
}

/** As the first line says: HTML doesn't look there. */
const nameEncoding = (page: Buffer): string =>
  /^[^>]*encoding=["']([\w-]+)/.exec(page.toString('latin1', 0, 200))?.[1] ?? 'utf-8';
