import { readFileSync } from 'node:fs';
import { extname } from 'node:path';
import { expect, it } from 'vitest';
import { makeTestFolder } from '../../../src/storage/makeTestFolder';
import type { Item } from '../../catalogue/Library';
import { Workshop } from '../Workshop';
import { addBooks } from './addBooks';

it('has a book of each kind, with all that a real server tells about them', async () => {
  const found: Item[] = [];
  await addBooks(new Workshop(makeTestFolder()), ({ items }) => found.push(...items));
  expect(found.map(({ Path }) => extname(String(Path))).sort()).toEqual(['.cbz', '.epub', '.m4b', '.pdf']);

  const recorded = new URL('../../../../shared/fixtures/answers/item-book.json', import.meta.url);
  const fields = Object.keys(JSON.parse(readFileSync(recorded, 'utf8')));
  for (const book of found.filter(({ Type }) => Type === 'Book')) {
    expect(Object.keys(book)).toEqual(expect.arrayContaining(fields));
  }
  expect(found.find(({ Type }) => Type === 'AudioBook')!.Chapters).toHaveLength(5);
});
