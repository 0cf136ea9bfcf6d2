import { expect, it } from 'vitest';
import { type FoundWords, searchBook } from './searchBook';

it('finds words in every chapter that can be read, with some of those around them', async () => {
  const chapters = [
    '<p>Two storms, then.</p><p>A <i>sto</i>rm</p><p>came in, and nobody minded.</p>',
    undefined,
    '<p>Storm!</p>',
  ];
  const readChapter = async (page: number) => {
    const body = chapters[page - 1];
    if (!body) throw new Error('It is missing');
    return new DOMParser().parseFromString(body, 'text/html');
  };
  const found: FoundWords[] = [];
  for await (const each of searchBook({ pageCount: 3, readChapter }, 'storm')) found.push(each);
  expect(found.map(({ page, before, words, after }) => [page, before + words.toUpperCase() + after])).toEqual([
    [1, 'Two STORMs, then. A storm came in, and nobody minded.'],
    [1, 'storms, then. A STORM came in, and nobody minded.'],
    [3, 'STORM!'],
  ]);
});
