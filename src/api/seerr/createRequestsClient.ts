import type { SendRequest } from '../../platform/Requests';
import { type ApiClient, type ApiHook, createApiClient } from '../http/createApiClient';
import { storeAnswers } from '../http/storeAnswers';

interface Session {
  /** "connect.sid=…", as the service gave it. Absent: nobody is signed in yet. */
  cookie?: string;
  /** The service has signed somebody in. With this cookie a later client goes on for them. */
  onSignedIn?(cookie: string): void;
}

interface RequestsClientOptions extends Session {
  /** With "/api/v1" at its end. */
  address: string;
  sendRequest: SendRequest;
  /** The service and user that stored answers belong to. Absent: none are stored. */
  owner?: string;
}

/** A client for one request service. Each user has their own, so nobody asks with the session of another. */
export function createRequestsClient({ address, sendRequest, owner, ...session }: RequestsClientOptions): ApiClient {
  return createApiClient({
    address,
    sendRequest,
    connectTimeoutMs: 10_000,
    readTimeoutMs: 30_000,
    hooks: [carrySession(session), ...(owner ? [storeAnswers(owner)] : [])],
  });
}

function carrySession({ cookie, onSignedIn }: Session): ApiHook {
  let brought = cookie;
  return {
    onRequest: request => (brought ? { ...request, headers: { ...request.headers, Cookie: brought } } : request),
    onAnswer(answer) {
      // A service behind a proxy may set more cookies than this one.
      const [given] = /\bconnect\.sid=[^;,\s]+/.exec(answer.response.headers.get('x-set-cookie') ?? '') ?? [];
      if (given) {
        brought = given; // its own cookies end after a month, the session doesn't
        onSignedIn?.(given);
      }
      return answer;
    },
  };
}
