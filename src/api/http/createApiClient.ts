import { hideSecrets } from '../../common/hideSecrets';
import type { RequestFailure, SendRequest } from '../../platform/Requests';
import { ApiError } from './ApiError';
import type { ApiAnswer, ApiRequest } from './ApiRequest';
import { buildUrl } from './buildUrl';
import { joinParts, readParts } from './readBytes';
import { readJson } from './readJson';

/** Stands between all callers and the server. Hooks work in the order of their list. */
export interface ApiHook {
  /** What it throws goes straight to the caller: nothing is sent, and no hook hears of it. */
  onRequest?(request: ApiRequest): ApiRequest;
  onAnswer?(answer: ApiAnswer): ApiAnswer;
  onError?(error: ApiError): void;
}

export interface ApiClient {
  readonly address: string;
  /** Fails with an `ApiError`. */
  send(request: ApiRequest, signal?: AbortSignal): Promise<ApiAnswer>;
}

interface ApiClientOptions {
  /** Empty while there is no server. */
  address: string;
  sendRequest: SendRequest;
  connectTimeoutMs: number;
  readTimeoutMs: number;
  hooks: readonly ApiHook[];
}

/** A client for one address and one user. Another one gets a client of their own, and with it an empty cookie jar. */
export function createApiClient({ address, hooks, sendRequest, ...timeouts }: ApiClientOptions): ApiClient {
  if (address && !(URL.canParse(address) && /^https?:/i.test(address))) {
    throw new TypeError('Must be a valid URL on platforms other than Web.');
  }
  const cookieJar = crypto.randomUUID();

  return {
    address,
    async send(request, signal) {
      const outgoing = hooks.reduce((changed, hook) => hook.onRequest?.(changed) ?? changed, request);
      try {
        const answer = await exchange(outgoing, signal);
        return hooks.reduce((changed, hook) => hook.onAnswer?.(changed) ?? changed, answer);
      } catch (error) {
        if (error instanceof ApiError) for (const hook of hooks) hook.onError?.(error);
        throw error;
      }
    },
  };

  async function exchange(request: ApiRequest, signal?: AbortSignal): Promise<ApiAnswer> {
    const { method, body, read = data => data, extra } = request;
    let url = address + request.path;
    const fail = (kind: ApiError['kind'], reason: string, more: { answer?: ApiAnswer; cause?: unknown }) =>
      new ApiError(kind, `${method} ${hideSecrets(url)}: ${hideSecrets(reason)}`, { request, ...more });

    let response: Response;
    let data: unknown;
    let isBroken: boolean | undefined;
    try {
      url = buildUrl(address, request);
      const headers = body === undefined ? request.headers : { 'content-type': 'application/json', ...request.headers };
      const { cache, isFarewell } = extra ?? {};
      const sent = { method, url, headers, body: JSON.stringify(body), ...timeouts, cookieJar, cache, isFarewell };
      response = await sendRequest(sent, signal);
      ({ data, isBroken } = await readBody(response, request));
    } catch (cause) {
      const { trouble = 'unknown', message } = cause as RequestFailure;
      throw fail(trouble, message, { cause });
    }

    const answer = { request, response, data };
    if (!response.ok) throw fail('status', String(response.status), { answer });
    if (isBroken) throw fail('unknown', 'the answer is no JSON', { answer });
    if (answer.data === undefined) return answer;
    try {
      return { ...answer, data: read(answer.data) };
    } catch (cause) {
      throw fail('unknown', (cause as Error).message, { answer, cause });
    }
  }
}

/** As the request wants it, or as it says itself. Broken: it isn't the JSON that it is said to be. */
async function readBody(
  response: Response,
  { wants, asked }: ApiRequest,
): Promise<{ data: unknown; isBroken?: boolean | undefined }> {
  const parts = await readParts(response);
  if (wants === 'bytes' && response.ok) return { data: joinParts(parts) };
  const isJson = parts.length > 0 && response.headers.get('content-type')?.includes('json');
  const json = isJson ? await readJson({ parts, asked }) : undefined;
  if (json) return { data: json.value };
  return { data: new TextDecoder().decode(joinParts(parts)) || undefined, isBroken: isJson };
}
