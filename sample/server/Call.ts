import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Query } from './Query';
import type { Sample, SampleSession, SampleUser } from './Sample';

/** A request that was understood, from somebody who has signed in. */
export interface Call {
  /** Values of the path; ids in their short form of 32 digits. */
  path: Record<string, string>;
  query: Query;
  body: unknown;
  /** Whom the answer is for: who asks, or whom an administrator names as "userId". */
  user: SampleUser;
  /** Who asks, with the device. */
  session: SampleSession;
  sample: Sample;
  request: IncomingMessage;
  response: ServerResponse;
}

/**
 * What it gives back is sent as JSON. Nothing means 204, or that it has answered by itself through `response`. A
 * `Refusal` that it throws becomes an error as the real server words it.
 */
export type Handler = (call: Call) => unknown;

/** By method and path, as in 'GET /Items/{itemId}'. */
export type Routes = Record<string, Handler | Route>;

export interface Route {
  needs: 'nothing' | 'administrator';
  handle: Handler;
}

export type OpenCall = Omit<Call, 'user' | 'session'> & Partial<Pick<Call, 'user' | 'session'>>;

/** For calls that the server answers without a sign-in. */
export function forAnyone(handle: (call: OpenCall) => unknown): Route {
  return { needs: 'nothing', handle };
}

export function forAdministrators(handle: Handler): Route {
  return { needs: 'administrator', handle };
}
