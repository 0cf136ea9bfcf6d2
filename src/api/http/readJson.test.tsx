import { expect, it } from 'vitest';
import { readParts } from './readBytes';
import { readJson } from './readJson';

const films = JSON.stringify({ Items: Array(50_000).fill({ Name: 'A film of many' }), TotalRecordCount: 50_000 });

it.each([
  [
    'as far as somebody asked for it',
    films,
    { value: { Items: [{ Name: 'A film of many' }], TotalRecordCount: 50_000 } },
  ],
  ['and tells if it is none', films.slice(0, -1), undefined],
])('reads an answer that is too large for the page, %s', async (_, text, expected) => {
  const parts = await readParts(new Response(text));
  expect(await readJson({ parts, asked: { most: 1 } })).toEqual(expected);
});
