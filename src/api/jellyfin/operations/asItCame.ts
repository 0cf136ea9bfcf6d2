import type { Type } from '../../../records';

/** JSON that goes back to the server with all that it held, also what no record lists. */
export const asItCame: Type<object> = {
  name: 'Object',
  read: json => json as object,
  write: value => value,
  equals: (a, b) => a === b,
  hash: () => 0,
  print: () => '{…}',
};
