import { randomBytes } from 'node:crypto';

const SECTIONS: Record<number, string> = { 400: '15.5.1', 404: '15.5.5' };

/** An answer that is no success, worded like the real server's, which knows four ways to say no. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly content?: string,
    readonly headers: Record<string, string> = {},
  ) {
    super(`${status} ${content ?? ''}`);
  }

  /** "Not Found" and its like, and values that it can't read. */
  static problem(status: 400 | 404, errors?: Record<string, string[]>): Refusal {
    return Refusal.json(status, {
      type: `https://tools.ietf.org/html/rfc9110#section-${SECTIONS[status]}`,
      title: errors ? 'One or more validation errors occurred.' : status === 404 ? 'Not Found' : 'Bad Request',
      status,
      ...(errors && { errors }),
      traceId: `00-${randomBytes(16).toString('hex')}-${randomBytes(8).toString('hex')}-00`,
    });
  }

  /** Also a bare text, in quotes. */
  static json(status: number, value: unknown): Refusal {
    return new Refusal(status, JSON.stringify(value), { 'content-type': 'application/json; charset=utf-8' });
  }

  /** What the server says when something went wrong inside. */
  static error(status: number): Refusal {
    return new Refusal(status, 'Error processing request.', { 'content-type': 'text/plain' });
  }

  /** With nothing in it. */
  static empty(status: number): Refusal {
    return new Refusal(status);
  }
}
