import { expect, it } from 'vitest';
import { readAppLink } from './readAppLink';

it.each([
  ['quorvin://tv.example/item/7?autoplay=true', '/item/7?autoplay=true'],
  ['QUORVIN://tv.example:8096/series/9/season/2', '/series/9/season/2'],
  ['quorvin://tv.example', '/'],
  ['quorvin://tv.example?transparent=true', '/?transparent=true'],
  ['/downloads', '/downloads'],
  ['https://tv.example/app/item/7?autoplay=true', '/item/7?autoplay=true'],
  ['https://tv.example/calendar', '/calendar'],
  ['https://tv.example/app', '/'],
  ['https://tv.example/apples', '/apples'],
  ['https://tv.example.evil.example/app/calendar', undefined],
  ['https://other.example/calendar', undefined],
])('%s leads to %s', (link, location) => expect(readAppLink(link, 'https://tv.example')).toBe(location));
