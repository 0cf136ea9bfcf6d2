import { expect, it } from 'vitest';
import { closeEmptyElements } from './closeEmptyElements';

it.each([
  ['<title/><p>Möwe<a id="here"/> and<br/>more</p>', '<title></title><p>Möwe<a id="here"></a> and<br/>more</p>'],
  ['<b/><blockquote class="a"\n/>', '<b></b><blockquote class="a"\n></blockquote>'],
  ['<svg><image xlink:href="a/b.png"/></svg>', '<svg><image xlink:href="a/b.png"></image></svg>'],
  ['<a href="b/">1 / 2 > 0</a><img src="a/"/>', '<a href="b/">1 / 2 > 0</a><img src="a/"/>'],
])('gives an empty element its end: %s', (page, closed) => {
  expect(String(closeEmptyElements(Buffer.from(page)))).toBe(closed);
});

it('is not held up by a hostile page', () => {
  const page = Buffer.from(`<${'a'.repeat(3_000_000)}<b ${'/'.repeat(3_000_000)}`);
  const start = performance.now();
  closeEmptyElements(page);
  expect(performance.now() - start).toBeLessThan(5000);
});
