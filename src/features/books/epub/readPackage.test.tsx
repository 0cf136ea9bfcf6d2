import { expect, it, vi } from 'vitest';
import { ODD_BOOKS } from '../../../../sample/library/books/odd/oddBooks';
import { readPackage } from './readPackage';

it('reads chapters and contents of an old book whose names need care', async () => {
  const { chapters, contents } = await read('old form');
  expect(decodeURIComponent(chapters[1]!.url)).toBe('http://host/books/key/book/Text & more/Kapitel 2 ä#.xhtml');
  expect(chapters[1]!.bytes).toBeGreaterThan(20_000);
  expect(contents.map(({ title, url }) => [title, url])).toEqual(
    chapters.map(({ url }, index) => [`Chapter ${index + 1}`, url]),
  );
});

it('refuses encrypted chapters only', async () => {
  await expect(read('encrypted')).rejects.toThrow('encrypted');
  expect((await read('garbled font')).chapters).toHaveLength(1);
  expect((await read('no contents')).contents).toEqual([]);
});

it('asks for nothing outside the book', async () => {
  const { chapters } = await read('hostile');
  expect(chapters.map(({ url }) => url.split('/').at(-1))).toEqual(['attacks.xhtml', 'base.xhtml']);
  for (const [url] of vi.mocked(fetch).mock.calls) expect(url).toMatch('http://host/books/key/');
});

function read(name: keyof typeof ODD_BOOKS) {
  const files = new Map(ODD_BOOKS[name]('').map(file => [`http://host/books/key/${file.name}`, String(file.content)]));
  const sizes = ODD_BOOKS[name]('').map(({ name, content }) => ({ name, bytes: content.length }));
  const answer = async (url: string) => {
    const content = files.get(decodeURIComponent(url));
    return new Response(content, { status: content === undefined ? 404 : 200 });
  };
  vi.stubGlobal('fetch', vi.fn(answer));
  return readPackage('http://host/books/key/', sizes);
}
