/*
 * Replays recorded exchanges against the client: a stub sendRequest gives back the recorded status
 * and answer, and the test checks both what ask yields and what was sent. Recordings that match no
 * operation yield no test case.
 */
import { expect, it, vi } from 'vitest';
import { readRecorded } from '../../../sample/recorded/readRecorded';
import type { SendRequest } from '../../platform/Requests';
import { ask } from '../ask';
import type { Operation } from '../operation';
import { createRequestsClient } from './createRequestsClient';
import { requestOperations } from './requestOperations';

const HOME = 'http://requests.example/api/v1';

interface Recorded {
  name: string;
  method: string;
  path: string;
  status: number;
  body?: object;
  /** The file that holds it. */
  answer: string;
}
const exchanges = (readRecorded('requests.json') as Recorded[]).flatMap(exchange => {
  if (exchange.name === 'setup') return []; // the administrator's, in the browser
  // The first {name} in an operation's path becomes \d+, so GET /movie/{movieId} matches GET
  // /api/v1/movie/603, and the anchors rule out longer paths.
  const operation = Object.values<Operation>(requestOperations).find(({ method, path }) =>
    new RegExp(`^${method} /api/v1${path.replace(/\{\w+\}/, '\\d+')}$`).test(`${exchange.method} ${exchange.path}`),
  );
  return operation ? [{ ...exchange, operation: operation as Operation<object> }] : [];
});

it.each(exchanges)('asks and hears what a real service does: $name', async exchange => {
  const { operation, method, path, status, body } = exchange;
  const json = readRecorded(exchange.answer);
  const sendRequest = vi.fn<SendRequest>(async () => Response.json(json, { status }));
  const client = createRequestsClient({ address: HOME, sendRequest });
  // Digits count only after a letter and a slash: /api/v1/user/7/quota gives 7, and a path without
  // such digits leaves id undefined.
  const [id] = /(?<=[a-z]\/)\d+/.exec(path) ?? [];

  const answer = ask(client, operation, { movieId: id, tvId: id, userId: id, body });
  if (status < 300) {
    // flat() brings a lone record and a list to the same form; each entry is then compared by
    // movie, else id, else version.
    expect([await answer].flat()).toMatchObject(
      [json].flat().map(({ id, movie, version }) => (movie ? { movie } : id ? { id } : { version })),
    );
  } else {
    await expect(answer).rejects.toMatchObject({ kind: 'status', answer: { data: json, response: { status } } });
  }
  const sent = sendRequest.mock.lastCall![0];
  expect(`${sent.method} ${sent.url}`).toBe(`${method} ${new URL(path, HOME)}`);
  // Without a recorded body both sides are undefined; otherwise key order counts, since strings
  // are compared.
  expect(sent.body).toBe(body && JSON.stringify(body));
});
