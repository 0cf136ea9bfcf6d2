import { expect, it } from 'vitest';
import { findCurrent } from '../contents/listLines';
import { listContents } from './listContents';
import type { ContentsEntry } from './readPackage';

it('says to which chapter each line of the contents leads, and below which one the user reads', () => {
  const chapters = ['cover', 'one', 'one-more', 'two', 'end'].map(url => ({ url, bytes: 1 }));
  const entry = (title: string, url?: string, children: ContentsEntry[] = []): ContentsEntry => ({
    title,
    url,
    children,
  });
  const lines = listContents(
    [
      entry('Part', undefined, [entry('One', 'one'), entry('Later in it', 'one#later'), entry('Two', 'two#start')]),
      entry('Lost', 'elsewhere'),
      entry('End', 'end'),
    ],
    chapters,
  );
  const all = lines.flatMap(line => [line, ...line.children]);
  expect(all.map(({ title, place }) => [title, place.page])).toEqual([
    ['Part', 2],
    ['One', 2],
    ['Later in it', 2],
    ['Two', 4],
    ['End', 5],
  ]);

  const readAt = (page: number, ahead?: string) =>
    findCurrent({ contents: lines, page, isAhead: ({ url }) => url === ahead });
  expect(readAt(1)).toEqual([]);
  expect(readAt(2, 'one#later')).toEqual(['0.', '0.0.']);
  expect(readAt(2)).toEqual(['0.', '0.1.']);
  expect(readAt(3)).toEqual(['0.', '0.1.']);
  expect(readAt(4, 'two#start')).toEqual(['0.', '0.2.']);
  expect(readAt(5)).toEqual(['1.']);
});
