import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { extname, join } from 'node:path';
import { beforeAll, expect, it } from 'vitest';
import type { Item } from '../../catalogue/Library';
import { readRecorded } from '../../recorded/readRecorded';
import { Workshop } from '../Workshop';
import { addBooks } from './addBooks';

const found: Item[] = [];
beforeAll(async () => {
  const folder = mkdtempSync(join(tmpdir(), 'quorvin-'));
  await addBooks(new Workshop(folder), ({ items }) => found.push(...items));
  return () => rmSync(folder, { recursive: true });
});

it('has a book of each kind', () => {
  expect(found.map(({ Path }) => extname(String(Path))).sort()).toEqual(['.cbz', '.epub', '.m4b', '.pdf']);
  expect(found.find(({ Type }) => Type === 'AudioBook')!.Chapters).toHaveLength(5);
});

it('tells all that a real server tells about a book', () => {
  const fields = Object.keys(readRecorded('answers/item-book.json'));
  for (const book of found.filter(({ Type }) => Type === 'Book')) {
    const made = { ...book, ServerId: '' }; // which each server has from itself
    expect(Object.keys(made)).toEqual(expect.arrayContaining(fields));
  }
});
