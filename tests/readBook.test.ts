import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { EMPTY_LIBRARY } from '../sample/catalogue/EMPTY_LIBRARY';
import { ODD_BOOKS } from '../sample/library/books/odd/oddBooks';
import { writeZip } from '../sample/library/books/writeZip';
import { createItem } from '../sample/library/createItem';
import { makeTestFolder } from '../src/storage/makeTestFolder';
import { openSignedIn } from './servers/openSignedIn';
import { startTestServer } from './servers/startTestServer';

const VIEW = createItem('Books', {
  Name: 'Books',
  Type: 'CollectionFolder',
  CollectionType: 'books',
  IsFolder: true,
});

it('opens a book from its card, and on another device where it was left', async () => {
  const Path = join(makeTestFolder(), 'book.epub');
  await writeZip(Path, ODD_BOOKS['no contents']());
  const book = createItem('Book', {
    ...{ Name: 'Harbour', Type: 'Book', MediaType: 'Book', IsFolder: false },
    ...{ Path, ParentId: VIEW.Id, RunTimeTicks: 10_000_000 },
  });
  const library = { ...EMPTY_LIBRARY, views: [VIEW], items: [book] };
  const server = await startTestServer({ library });

  const sofa = await openSignedIn(server.address, { reducedMotion: 'reduce' });
  await sofa
    .getByRole('region', { name: 'Latest Books' })
    .getByRole('link', { name: 'Harbour' })
    .first()
    .press('Enter');
  const read = sofa.getByRole('article').getByRole('button', { name: 'Read', exact: true });
  await read.press('Enter');
  await expect.poll(() => readFirstLine(sofa)).toBe('Chapter 1');
  await sofa.keyboard.press('Escape');
  await sofa.getByRole('dialog').waitFor({ state: 'detached' });
  await read.press('Enter'); // who has only had a look has not begun it
  await expect.poll(() => readFirstLine(sofa)).toBe('Chapter 1');
  expect(server.received.filter(({ path }) => path.includes('/Playing'))).toEqual([]);
  const turn = async () => {
    if ((await readFirstLine(sofa)) === 'Chapter 1') await sofa.keyboard.press('ArrowRight'); // unheard while it opens
    return readFirstLine(sofa);
  };
  await expect.poll(turn, { interval: 3000 }).toBe('Chapter 2');
  await sofa.keyboard.press('ArrowDown');
  await expect.poll(() => readFirstLine(sofa)).toMatch(/^2\.\d/);
  const left = await readFirstLine(sofa);
  await sofa.keyboard.press('Escape');
  await sofa.getByRole('dialog').waitFor({ state: 'detached' });

  const train = await openSignedIn(server.address, { viewport: { width: 834, height: 1112 } });
  await train.getByRole('link', { name: 'Harbour' }).first().press('Enter');
  await train.getByRole('article').getByRole('button', { name: 'Resume', exact: true }).press('Enter');
  await expect.poll(() => readFirstLine(train)).toBe(left);
});

/** The beginning of the first paragraph of the open book that begins in the window. */
const readFirstLine = (page: Page) =>
  page.evaluate<string | undefined>(`(() => {
    for (const frame of document.querySelectorAll('dialog iframe'))
      for (const line of frame.contentDocument.querySelectorAll('h1, p'))
        if (frame.getBoundingClientRect().top + line.getBoundingClientRect().top > 0) return line.innerText.split(' ').slice(0, 2).join(' ');
  })()`);
