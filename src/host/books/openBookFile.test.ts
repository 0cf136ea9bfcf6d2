import { readdirSync, readFileSync, rmSync, truncateSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it, onTestFinished } from 'vitest';
import { writeRar } from '../../../sample/library/books/writeRar';
import { makeTestFolder } from '../../storage/makeTestFolder';
import { openBookFile } from './openBookFile';

const PAGES = [
  { name: 'ferry/page 2.jpg', content: 'two' },
  { name: '../../escaped.jpg', content: 'out' },
  { name: 'ferry/Seite 10 – Möwe.jpg', content: 'ten' },
];

it.each([false, true])('reads the pages of a RAR comic in any order (solid: %s)', async isSolid => {
  const file = join(makeTestFolder(), 'comic');
  await writeRar(file, PAGES, isSolid);
  const before = listLeftovers();
  const { kind, archive } = await openBookFile(file);
  rmSync(file); // somebody empties the cache
  expect(kind).toBe('comic');
  expect([...archive.bytesByName.keys()]).toEqual(PAGES.map(({ name }) => name));
  for (const { name, content } of PAGES.toReversed()) expect(String(await archive.read(name))).toBe(content);
  await expect(archive.read('page 3.jpg')).rejects.toThrow();
  await archive.close();
  expect(listLeftovers()).toEqual(before);
});

it('says that a broken RAR comic is broken', async () => {
  const file = join(makeTestFolder(), 'comic');
  await writeRar(file, PAGES);
  truncateSync(file, readFileSync(file).length - 60);
  const before = listLeftovers();
  await expect(openBookFile(file)).rejects.toMatchObject({ trouble: 'broken' });
  expect(listLeftovers()).toEqual(before);
});

it('reads a PDF in parts', async () => {
  const file = join(makeTestFolder(), 'letter');
  writeFileSync(file, '%PDF-1.7 words');
  const { kind, archive } = await openBookFile(file);
  onTestFinished(() => archive.close());
  expect(kind).toBe('pdf');
  expect(String(await archive.readPart!(9, 14))).toBe('words');
  expect(String(await archive.readPart!(9, 1000))).toBe('words');
});

const listLeftovers = () => readdirSync(tmpdir()).filter(name => name.startsWith('quorvin-book-'));
