import { expect, it } from 'vitest';
import { Entry, Fraction, readBytes, writeBytes } from './messageBytes';

const read = (hex: string) => readBytes(Uint8Array.from(Buffer.from(hex.replaceAll(' ', ''), 'hex')));

it.each<[what: string, message: unknown, hex: string, read?: unknown]>([
  ['nothing', null, '00'],
  ['a moment', 1_767_225_600_000, '04 00a8da769b010000'],
  ['a list', [true, false, -2, 'é'], '0c 04 01 02 03 feffffff 07 02 c3a9'],
  [
    'a fraction, which begins at a multiple of its length',
    [new Fraction(12)],
    '0c 01 06 0000000000 0000000000002840',
    [12],
  ],
  ['an entry', [new Entry([0, null])], '0c 01 80 0c 02 03 00000000 00'],
  ['a long text', 'a'.repeat(300), `07 fe 2c01 ${'61'.repeat(300)}`],
])('writes %s as the system reads it, and reads it again', (_, message, hex, answer = message) => {
  const bytes = writeBytes(message);
  expect(Buffer.from(bytes).toString('hex')).toBe(hex.replaceAll(' ', ''));
  expect(readBytes(bytes)).toEqual(answer);
});

it('reads what only the system says, and nothing that is no message', () => {
  expect(read('0d 01 07 01 61 04 0000000001000000')).toEqual(new Map([['a', 2 ** 32]]));
  for (const wrong of ['', '0c ff ffffffff', '07 05 61', '63']) expect(() => read(wrong)).toThrow();
});
