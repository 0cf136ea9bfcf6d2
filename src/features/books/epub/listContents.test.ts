import { expect, it } from 'vitest';
import { listContents } from './listContents';
import type { ContentsEntry } from './readPackage';

it('says to which chapter each line of the contents leads, and where it ends', () => {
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
  expect(all.map(({ title, place, lastPage }) => [title, place.page, lastPage])).toEqual([
    ['Part', 2, 4],
    ['One', 2, 2],
    ['Later in it', 2, 3],
    ['Two', 4, 4],
    ['End', 5, 5],
  ]);
});
