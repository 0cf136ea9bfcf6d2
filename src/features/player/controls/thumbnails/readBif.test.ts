import { expect, it } from 'vitest';
import { readBif } from './readBif';

const INDEX_AT = 64;
const FILE = { magic: 0x46494289, version: 0, interval: 10_000, count: 3, starts: [88, 90, 93] };

it('finds the picture of each moment', () => {
  const { intervalMs, pictures } = readBif(write({}))!;
  expect(intervalMs).toBe(10_000);
  expect([0, 1, 2, 3].map(moment => pictures.get(moment)?.join(''))).toEqual(['01', '234', '56789', undefined]);
  expect(readBif(write({ interval: 0 }))!.intervalMs).toBe(1000);
});

it.each<[string, Partial<typeof FILE>]>([
  ['of another kind', { magic: 1 }],
  ['of a later version', { version: 1 }],
  ['without pictures', { count: 0 }],
  ['that counts more pictures than it has', { count: 5 }],
  ['that counts more pictures than anybody has', { count: 2 ** 32 - 1 }],
  ['whose pictures lie behind its end', { starts: [88, 90, 99] }],
  ['whose pictures lie in its index', { starts: [8, 90, 93] }],
  ['whose pictures run backwards', { starts: [93, 90, 93] }],
])('takes no file %s', (_why, changes) => {
  expect(readBif(write(changes))).toBeUndefined();
});

it('takes no file that breaks off', () => {
  expect([0, 8, 63, 80].map(length => readBif(write({}).slice(0, length)))).toEqual([
    undefined,
    undefined,
    undefined,
    undefined,
  ]);
});

/** Its pictures are the digits from 0 to 9. */
function write(changes: Partial<typeof FILE>): Uint8Array<ArrayBuffer> {
  const { magic, version, interval, count, starts } = { ...FILE, ...changes };
  const bytes = new Uint8Array(INDEX_AT + starts.length * 8 + 10);
  const view = new DataView(bytes.buffer);
  const head = [magic, 0x0a1a0a0d, version, count, interval];
  const index = starts.flatMap((start, moment) => [moment, start]);
  head.forEach((value, place) => {
    view.setUint32(place * 4, value, true);
  });
  index.forEach((value, place) => {
    view.setUint32(INDEX_AT + place * 4, value, true);
  });
  bytes.set([0, 1, 2, 3, 4, 5, 6, 7, 8, 9], bytes.length - 10);
  return bytes;
}
