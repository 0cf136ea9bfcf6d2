/** A request to a server. The host sends it: it knows no cross-origin limits, and keeps cookies and old answers. */
export interface ServerRequest {
  method: string;
  url: string;
  headers?: Record<string, string>;
  body?: string | Uint8Array<ArrayBuffer>;
  /** Until the server takes the connection. */
  connectTimeoutMs: number;
  /** The longest silence while the answer comes. */
  readTimeoutMs: number;
  /**
   * Keeps the cookies that servers set, and gives each back to its own server only. A name that is new is an empty jar.
   * Absent: cookies are neither kept nor sent.
   */
  cookieJar?: string;
  /** Absent: the answer is neither stored nor taken from the store. The store takes only GET. */
  cache?: CacheUse;
  /** Sent when the page goes, however that happens, unless it is cancelled before. Nobody hears the answer. */
  isFarewell?: boolean;
}

export interface CacheUse {
  /** The server and user whose answers these are. Nobody else is served with them. */
  owner: string;
  /**
   * "refresh" asks the server, and gives the stored answer only when that fails; "force" gives the stored answer, and
   * asks only without one; "only" never asks, and gives an empty answer without one.
   */
  policy: 'refresh' | 'force' | 'only';
}

/**
 * An answer with an error status is an answer too; only a request without any fails, with a `RequestFailure`. So does
 * the answer's `body` when it breaks off; its `text()` and the like may hide why. "set-cookie", which no page may read,
 * has the name "x-set-cookie" here.
 */
export type SendRequest = (request: ServerRequest, signal?: AbortSignal) => Promise<Response>;

export interface RequestFailure extends Error {
  /** Absent: the request itself is at fault. */
  trouble?: RequestTrouble;
}

/** Why no answer came. */
export type RequestTrouble =
  | 'connectTimeout'
  | 'readTimeout'
  | 'unknownHost'
  | 'refused'
  | 'untrustedCertificate'
  | 'connectionLost'
  | 'invalidAddress'
  | 'cancelled';
