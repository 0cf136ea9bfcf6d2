import type { AnswerHead } from '../../platform/RequestMessages';
import type { ServerRequest } from '../../platform/Requests';

export interface ServerAnswer extends AnswerHead {
  body: AsyncIterable<Uint8Array> | Iterable<Uint8Array>;
}

export type AskServer = (request: ServerRequest, signal: AbortSignal) => Promise<ServerAnswer>;
