import { expect, it } from 'vitest';
import { answerKey } from './answerKey';

it('makes the same UUID of an address as everybody', () => {
  expect(answerKey('http://www.example.com/')).toBe('fcde3c85-2270-590f-9e7c-ee003d65e0e2');
});
