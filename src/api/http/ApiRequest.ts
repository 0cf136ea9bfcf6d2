import type { CacheUse } from '../../platform/Requests';
import type { Asked } from './takeAsked';

export interface ApiRequest {
  method: 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';
  /** Below the client's address, with names for what changes: "/Items/{itemId}". */
  path: string;
  pathValues?: Record<string, string>;
  query?: Record<string, QueryValue | readonly QueryValue[] | undefined>;
  headers?: Record<string, string>;
  /** Sent as JSON. */
  body?: unknown;
  /** Absent: JSON or text, as the answer says itself. */
  wants?: 'bytes';
  /** Absent: all that the server sends. */
  asked?: Asked;
  /** Makes of a good answer what the caller gets. What it throws makes the answer none. */
  read?(data: unknown): unknown;
  /** What hooks have to know of this request, and tell each other. */
  extra?: RequestExtra;
}

type QueryValue = string | number | boolean;

export interface RequestExtra {
  /** Anybody may ask it, also somebody who isn't signed in. */
  isPublic?: boolean;
  /**
   * "never": the answer is about the moment, or signs somebody in. "once": it stays as it is, so nobody asks again.
   * "only": see `fromStore`. Absent: a stored answer stands in for a server that fails.
   */
  stored?: 'never' | 'once' | 'only';
  /** A server may work on it for minutes, which is no reason to call it slow. */
  takesLong?: boolean;
  cache?: CacheUse;
  isFarewell?: boolean;
  /** By `performance.now()`. */
  sentAt?: number;
}

export interface ApiAnswer {
  request: ApiRequest;
  /** Its body is read: see `data`. */
  response: Response;
  /** As the request has it read. Absent for an empty answer. */
  data?: unknown;
}
