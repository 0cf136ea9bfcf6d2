import type { RequestTrouble } from '../../platform/Requests';
import type { ApiAnswer, ApiRequest } from './ApiRequest';

interface Circumstances {
  request: ApiRequest;
  answer?: ApiAnswer;
  cause?: unknown;
}

/** A request that gave no answer, or one that is none: "status" stands for an error status. */
export class ApiError extends Error {
  override name = 'ApiError';
  // Out of sight for logs, since both may hold passwords.
  readonly #request: ApiRequest;
  readonly #answer?: ApiAnswer;

  constructor(
    readonly kind: RequestTrouble | 'status' | 'unknown',
    message: string,
    { request, answer, cause }: Circumstances,
  ) {
    super(message, cause === undefined ? undefined : { cause });
    this.#request = request;
    this.#answer = answer;
  }

  get request(): ApiRequest {
    return this.#request;
  }

  get answer(): ApiAnswer | undefined {
    return this.#answer;
  }
}
