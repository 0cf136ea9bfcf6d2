import { readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { expect, it } from 'vitest';
import { makeTestFolder } from '../storage/makeTestFolder';
import { openNotes } from './openNotes';

it('keeps the newest notes in a file that stays small, and no secrets', async () => {
  const file = join(makeTestFolder(), 'notes.jsonl');
  const notes = openNotes(file);
  const padding = 'x'.repeat(10_000);
  await Promise.all(
    Array.from({ length: 300 }, (_, number) => notes.add('usage', { number, token: 's3cret', padding })),
  );

  const lines = readFileSync(file, 'utf8').trim().split('\n');
  expect(statSync(file).size).toBeLessThan(1024 * 1024);
  expect(lines.length).toBeGreaterThan(40);
  expect(lines.map(line => Number(/"number":(\d+)/.exec(line)![1]))).toEqual(
    lines.map((_, index) => 300 - lines.length + index),
  );
  expect(lines.join()).not.toContain('s3cret');
});

it('does without a file where none can be written', async () => {
  await openNotes(join(makeTestFolder(), 'missing', 'notes.jsonl')).add('crash', { trace: 'Error' });
});
