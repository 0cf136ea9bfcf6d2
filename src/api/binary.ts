import type { Type } from '../records';

/** A file, such as a picture. */
export const binary: Type<Uint8Array<ArrayBuffer>> = {
  name: 'binary',
  read: bytes => bytes as Uint8Array<ArrayBuffer>,
  write: value => value,
  equals: (a, b) => a === b,
  hash: () => 0,
  print: ({ length }) => `${length} bytes`,
};
