import type { RequestTrouble } from '../../platform/Requests';

const TROUBLES: [codes: RegExp, RequestTrouble | undefined][] = [
  [/^(UND_ERR_CONNECT_TIMEOUT|ETIMEDOUT)$/, 'connectTimeout'],
  [/^UND_ERR_(HEADERS|BODY)_TIMEOUT$/, 'readTimeout'],
  [/^(ENOTFOUND|EAI_AGAIN)$/, 'unknownHost'],
  [/^(ECONNREFUSED|EHOSTUNREACH|ENETUNREACH)$/, 'refused'],
  [/CERT|^UNABLE_TO_/, 'untrustedCertificate'],
  [/^ERR_INVALID_URL$/, 'invalidAddress'],
  [/^(UND_ERR_INVALID_ARG|ERR_INVALID_)/, undefined],
];

/** Nothing, when the request itself is at fault. */
export function nameTrouble(error: unknown): RequestTrouble | undefined {
  const known = TROUBLES.find(([codes]) => codes.test(String((error as { code?: unknown }).code)));
  return known ? known[1] : 'connectionLost';
}
