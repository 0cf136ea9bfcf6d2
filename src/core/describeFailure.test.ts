import { expect, it } from 'vitest';
import { ApiError } from '../api/http/ApiError';
import { describeFailure } from './describeFailure';

it.each([
  ['is still starting', 503, { 'retry-after': '5' }],
  ["can't be reached", 503, undefined],
  ["can't be reached", 502, undefined],
  ['An error happened', 500, undefined],
])('says "%s" after a %s with %j', (sentence, status, headers) => {
  const request = { method: 'GET', path: '/' } as const;
  const answer = { request, response: new Response(null, { status, headers }), data: undefined };
  expect(describeFailure(new ApiError('status', '', { request, answer }))).toContain(sentence);
});
