import { createHash } from 'node:crypto';

/** The same text has the same id on every machine and at every start. */
export function makeId(text: string): string {
  return createHash('md5').update(text).digest('hex');
}
