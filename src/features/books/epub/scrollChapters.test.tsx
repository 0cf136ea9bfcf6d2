import { expect, it, onTestFinished } from 'vitest';
import { ODD_BOOKS } from '../../../../sample/library/books/odd/oddBooks';
import { findWords } from './findWords';
import { scrollChapters } from './scrollChapters';

const LOOK = { fontSize: 18, margin: 30 };

it.each(['no contents', 'right to left', 'vertical', 'one chapter'] as const)(
  'keeps the words where they are in another type size, window and scale: %s',
  async name => {
    const { book, element, last, read } = open(name);
    await book.show(last, 0.6);
    const place = read().place!.cloneRange();
    const top = topOf(place);
    for (const [fontSize, width] of [
      [31, 400],
      [12, 900],
      [18, 600],
    ] as const) {
      element.style.width = `${width}px`;
      book.lookLike({ ...LOOK, fontSize });
      await nextFrame();
      expect(Math.abs(topOf(place) - top)).toBeLessThan(2);
    }
    book.zoom(2);
    await Promise.all(element.getAnimations({ subtree: true }).map(({ finished }) => finished));
    expect(Math.abs(topOf(place) - (2 * top - element.clientHeight / 2))).toBeLessThan(3);
  },
);

it('goes on with the same words on a smaller device', async () => {
  const [desktop, phone] = [open('no contents'), open('no contents')];
  desktop.element.style.cssText = 'width: 900px; height: 900px;';
  phone.element.style.width = '360px';
  let words: Range | undefined;
  const find = (chapter: Document) => (words = findWords(chapter, '2.30 ')[0]!);
  await desktop.book.show(1, find);
  const { chapterIndex, share } = desktop.read();
  await phone.book.show(chapterIndex, share);
  find(phone.read().place!.startContainer.ownerDocument!);
  const top = topOf(words!) - phone.element.getBoundingClientRect().top;
  expect(top).toBeGreaterThan(0);
  expect(top).toBeLessThan(phone.element.clientHeight);
});

it('does not jump while the user scrolls up into chapters of unknown height', async () => {
  const { book, element, read } = open('no contents');
  await book.show(2, chapter => findWords(chapter, '3.5 ')[0]!);
  while (read().chapterIndex > 0) {
    const place = read().place!.cloneRange();
    const top = topOf(place);
    element.scrollTop -= 100;
    await nextFrame();
    expect(Math.abs(topOf(place) - top - 100)).toBeLessThan(2);
  }
});

it('goes on after a chapter that cannot be read', async () => {
  const { book, read } = open('no contents', { 1: 'http://127.0.0.1:9/' });
  await expect(book.show(1, 0)).rejects.toThrow();
  await book.show(2, 0);
  expect(read().chapterIndex).toBe(2);
});

it('is at its end also where the last chapter is shorter than the window', async () => {
  const end = '<html xmlns="http://www.w3.org/1999/xhtml"><body><p>The end</p></body></html>';
  const last = URL.createObjectURL(new Blob([end], { type: 'application/xhtml+xml' }));
  const { book, read } = open('no contents', { 2: last });
  await book.show(2, 0);
  expect(read()).toMatchObject({ chapterIndex: 2, share: 1 });
});

it('does not grow without end where something is as high as the window', async () => {
  const { book, element } = open('window high');
  await book.show(0, 0);
  for (let count = 0; count < 5; count++) await nextFrame();
  expect(element.scrollHeight).toBeLessThan(2 * element.clientHeight);
});

/** Without the host: each chapter has an address of its own. */
function open(name: keyof typeof ODD_BOOKS, wrong: Record<number, string> = {}) {
  const element = document.createElement('div');
  element.style.cssText = 'width: 600px; height: 700px;';
  document.body.append(element);
  const chapters = ODD_BOOKS[name]('')
    .filter(file => /chapter\d+\.xhtml$/.test(file.name))
    .map(({ content }, index) => ({
      url: wrong[index] ?? URL.createObjectURL(new Blob([String(content)], { type: 'application/xhtml+xml' })),
      bytes: content.length,
    }));
  let seen: { chapterIndex: number; share: number; place?: Range } | undefined;
  const moved = (chapterIndex: number, share: number, place?: Range) => {
    seen = { chapterIndex, share, place };
  };
  const book = scrollChapters({ element, look: LOOK, chapters, followLink: () => {}, moved });
  onTestFinished(() => {
    book.close();
    element.remove();
  });
  return { book, element, last: chapters.length - 1, read: () => seen! };
}

function topOf(place: Range): number {
  const frame = place.startContainer.ownerDocument!.defaultView!.frameElement as HTMLIFrameElement;
  const { top, width } = frame.getBoundingClientRect();
  return top + (place.getClientRects()[0]!.top * width) / frame.clientWidth;
}

/** The browser has laid out and painted. */
const nextFrame = () => new Promise(resolve => requestAnimationFrame(() => setTimeout(resolve)));
