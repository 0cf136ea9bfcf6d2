import type { RequestFailure, RequestTrouble } from '../../platform/Requests';

const TROUBLES: [codes: RegExp, RequestTrouble | undefined][] = [
  [/^ETIMEDOUT$/, 'connectTimeout'],
  [/^(ENOTFOUND|EAI_AGAIN)$/, 'unknownHost'],
  [/^(ECONNREFUSED|EHOSTUNREACH|ENETUNREACH)$/, 'refused'],
  [/CERT|^UNABLE_TO_/, 'untrustedCertificate'],
  [/^ERR_INVALID_URL$/, 'invalidAddress'],
  [/^ERR_(INVALID|UNESCAPED|HTTP)_/, undefined],
];

/** Why no answer came. Nothing, when the request itself is at fault. */
export function nameTrouble(error: unknown): RequestTrouble | undefined {
  const { trouble, code = '' } = error as RequestFailure & NodeJS.ErrnoException;
  if (trouble) return trouble;
  const known = TROUBLES.find(([codes]) => codes.test(code));
  return known ? known[1] : 'connectionLost';
}
