import type { SendRequest } from '../../platform/Requests';
import { ApiError } from '../http/ApiError';
import type { ApiRequest } from '../http/ApiRequest';
import { addHeaders } from '../http/addHeaders';
import { type ApiClient, type ApiHook, createApiClient } from '../http/createApiClient';
import { isLoginPage } from '../http/isLoginPage';
import { isFromElsewhere } from '../http/isRefused';
import { storeAnswers } from '../http/storeAnswers';
import { noteMoments } from './operations/askedAt';
import { stripNullCustomPrefs } from './stripNullCustomPrefs';

interface MediaServerClientOptions {
  /** Empty while no server is chosen. */
  address: string;
  sendRequest: SendRequest;
  connectTimeoutMs?: number;
  /** On every request. "Authorization" belongs to this server alone. */
  headers: Readonly<Record<string, string | undefined>>;
  /** The server and user that stored answers belong to. Absent: none are stored. */
  owner?: string;
  log: { debug(message: string): void; warning(message: string): void };
  /** A request came before a server was chosen. */
  onServerMissing(): void;
  /** The server doesn't know the user any more. */
  onSignedOut(): void;
  /** The server knows the user, but doesn't let them do this, or nothing at this hour. */
  onRefused?(): void;
  /** The server has given no answer, or none that makes sense. A stored one may have come in its place. */
  onAnswerMissed?(): void;
  /** A question waits for longer than usual, or no longer. */
  onLate?(question: object, isLate: boolean): void;
}

const LATE_AFTER_MS = 3000;

/** A client for one media server. Each server and user has its own, so a probe never disturbs the others. */
export function createMediaServerClient(options: MediaServerClientOptions): ApiClient {
  const { address, sendRequest, connectTimeoutMs = 20_000, headers, owner } = options;
  return createApiClient({
    address,
    sendRequest,
    connectTimeoutMs,
    readTimeoutMs: 30_000,
    hooks: [
      refuseWithoutServer(options),
      addHeaders(headers),
      leadToSignIn(options),
      { onError: ({ answer }) => answer?.response.status === 403 && options.onRefused?.() },
      noticeMissed(options),
      { onAnswer: stripNullCustomPrefs },
      noteMoments,
      ...(owner ? [storeAnswers(owner)] : []),
      noticeLate(options), // the last, as it knows a question by the object that is sent
    ],
  });
}

function refuseWithoutServer({ address, log, onServerMissing }: MediaServerClientOptions): ApiHook {
  return {
    onRequest(request) {
      if (address) return request;
      log.debug(`host not configured for api. Redirecting to server adding ${address}`);
      onServerMissing();
      throw new ApiError('unknown', 'No host configured for api', { request });
    },
  };
}

function noticeMissed({ address, onAnswerMissed }: MediaServerClientOptions): ApiHook {
  return {
    onAnswer(answer) {
      const isStored = Number(answer.response.headers.get('age')) > 0;
      if (isStored && answer.request.extra?.cache?.policy === 'refresh') onAnswerMissed?.();
      return answer;
    },
    onError(error) {
      const { kind, answer } = error;
      const isServersFault = answer
        ? answer.response.ok || answer.response.status >= 500 || isKeptFromServer(address, error)
        : !['cancelled', 'invalidAddress', 'unknown'].includes(kind);
      if (isServersFault) onAnswerMissed?.();
    },
  };
}

function noticeLate({ onLate }: MediaServerClientOptions): ApiHook {
  const endings = new WeakMap<ApiRequest, () => void>();
  return {
    onRequest(request) {
      const { takesLong, isFarewell } = request.extra ?? {};
      if (takesLong || isFarewell) return request;
      const timer = setTimeout(() => onLate?.(request, true), LATE_AFTER_MS);
      endings.set(request, () => {
        clearTimeout(timer);
        onLate?.(request, false);
      });
      return request;
    },
    onAnswer(answer) {
      endings.get(answer.request)?.();
      return answer;
    },
    onError: ({ request }) => endings.get(request)?.(),
  };
}

function leadToSignIn({ address, log, onSignedOut, onRefused }: MediaServerClientOptions): ApiHook {
  return {
    onError(error) {
      // Signing in itself and questions to a new server need no user: whoever asked shows that failure.
      const { request, answer } = error;
      if (answer?.response.status !== 401 || request.extra?.isPublic) return;
      if (isKeptFromServer(address, error)) return;
      if (answer.response.headers.get('content-type')?.includes('json')) return onRefused?.(); // a known user, who may not do this
      log.warning(error.message);
      onSignedOut();
    },
  };
}

/**
 * Whether a 401 says nothing of the sign-in: the server has sent the question on to another address, which doesn't hear
 * who asks, or something before it wants a sign-in of its own.
 */
function isKeptFromServer(address: string, error: ApiError): boolean {
  const { request, answer } = error;
  if (answer?.response.status !== 401 || request.extra?.isPublic) return false;
  return isFromElsewhere({ address }, error) || isLoginPage(answer);
}
