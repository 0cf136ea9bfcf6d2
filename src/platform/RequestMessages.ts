import type { RequestTrouble, ServerRequest } from './Requests';

/*
 * The socket "requests" carries many requests at once. These messages travel as JSON. Bytes travel in binary frames
 * that begin with the request's id, 4 bytes with the highest first.
 */

export type PageMessage =
  /** A body of bytes came in the frame before. */
  | { id: number; request: ServerRequest }
  /** So many bytes of the answer are read. The host sends only so far ahead. */
  | { id: number; readBytes: number }
  | { id: number; isCancelled: true };

export type HostMessage =
  | { id: number; head: AnswerHead }
  | { id: number; isComplete: true }
  | { id: number; trouble?: RequestTrouble; reason: string };

export interface AnswerHead {
  status: number;
  statusText: string;
  /** Where the answer came from, after all redirects. */
  url: string;
  headers: [name: string, value: string][];
}
