import { expect, it } from 'vitest';
import { readAppLink } from './readAppLink';

it.each([
  ['quorvin://tv.example/item/7?autoplay=true', '/item/7?autoplay=true'],
  ['QUORVIN://tv.example:8096/series/9/season/2', '/series/9/season/2'],
  ['quorvin://tv.example', '/'],
  ['quorvin://tv.example?transparent=true', '/?transparent=true'],
])('%s leads to %s', (link, location) => expect(readAppLink(link)).toBe(location));
