import { mkdirSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import { EMPTY_LIBRARY } from '../../../catalogue/EMPTY_LIBRARY';
import type { Library } from '../../../catalogue/Library';
import { createItem } from '../../createItem';
import { writeZip } from '../writeZip';
import { ODD_BOOKS } from './oddBooks';
import { writeOddComics } from './writeOddComics';
import { writeOddPdfs } from './writeOddPdfs';

const NOBODY = 'http://127.0.0.1:9';
const TICKS_OF_BOOK = 10_000_000;

interface Shop {
  /** Some of `ODD_BOOKS`. Without them all are there, with the odd comics and PDFs. */
  names?: string[];
  /** Whom the hostile book calls. */
  outside?: string;
}

/** Writes odd books into the folder, and gives a library that has nothing else. They are called like their files. */
export async function makeBookshop(folder: string, { names, outside = NOBODY }: Shop = {}): Promise<Library> {
  const view = createItem('Odd books', {
    ...{ Name: 'Books', Type: 'CollectionFolder', CollectionType: 'books', IsFolder: true },
  });
  mkdirSync(folder, { recursive: true });
  for (const [name, describe] of Object.entries(ODD_BOOKS))
    if (!names || names.includes(name)) await writeZip(join(folder, `${name}.epub`), describe(outside));
  if (!names) await Promise.all([writeOddComics(folder), writeOddPdfs(folder)]);
  const items = readdirSync(folder).map(Name =>
    createItem(`Odd books/${Name}`, {
      ...{ Name, Path: join(folder, Name), ParentId: view.Id },
      ...{ Type: 'Book', MediaType: 'Book', IsFolder: false, RunTimeTicks: TICKS_OF_BOOK },
    }),
  );
  return { ...EMPTY_LIBRARY, views: [view], items };
}
