import { inspect } from 'node:util';
import { expect, it } from 'vitest';
import { type Fields, type RecordType, record } from './record';

const Box: RecordType<object> = record('Box', (): Fields => ({ inner: Box }));

it('says briefly what is wrong in an answer that is a thousand levels deep', () => {
  const levels = 1000;
  const json = JSON.parse(`${'{"inner":'.repeat(levels)}5${'}'.repeat(levels)}`);
  const error = (() => {
    try {
      return Box.read(json);
    } catch (error) {
      return error;
    }
  })();
  expect(String(error)).toContain('unexpected number');
  expect(inspect(error).length).toBeLessThan(10_000);
});
