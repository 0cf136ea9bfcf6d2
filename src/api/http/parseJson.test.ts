import { expect, it } from 'vitest';
import { parseJson } from './parseJson';

it('shortens what people read where it has no end, and nothing else', () => {
  const endless = '"x'.repeat(10_000);
  const story = 'A lighthouse keeper counts the days. '.repeat(200);
  const json = {
    Items: [{ Name: endless, Genres: ['Drama', endless], Overview: story, TranscodingUrl: endless }, { Name: 'Ferry' }],
  };
  const { Items } = parseJson(JSON.stringify(json)) as typeof json;
  expect([Items[0]!.Name.length, Items[0]!.Genres!.map(({ length }) => length)]).toEqual([501, [5, 501]]);
  expect(Items[0]).toMatchObject({ Overview: story, TranscodingUrl: endless });
  expect(Items[1]).toEqual({ Name: 'Ferry' });
});
