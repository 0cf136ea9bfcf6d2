import { expect, it } from 'vitest';
import { convertToHtml } from './convertToHtml';

it.each([
  ['<title/><p>Möwe<a id="here"/> and<br/>more</p>', '<title></title><p>Möwe<a id="here"></a> and<br/>more</p>'],
  ['<b/><blockquote class="a"\n/>', '<b></b><blockquote class="a"\n></blockquote>'],
  ['<svg><image xlink:href="a/b.png"/></svg>', '<svg><image xlink:href="a/b.png"></image></svg>'],
  ['<a href="b/">1 / 2 > 0</a><img src="a/"/>', '<a href="b/">1 / 2 > 0</a><img src="a/"/>'],
  [
    '<?xml version="1.0"?>\n<!DOCTYPE html [<!ENTITY a "ha"><!ENTITY b "&a;">\n] ><p>[1]></p>',
    '<?xml version="1.0"?>\n<!DOCTYPE html ><p>[1]></p>',
  ],
])('leaves nothing that HTML would read in another way: %s', (page, closed) => {
  expect(String(convertToHtml(Buffer.from(page)))).toBe(closed);
});

it('is not held up by a hostile page', () => {
  const page = Buffer.from(`<${'a'.repeat(3_000_000)}<b ${'/'.repeat(3_000_000)}`);
  const start = performance.now();
  convertToHtml(page);
  expect(performance.now() - start).toBeLessThan(5000);
});
