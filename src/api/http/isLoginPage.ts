import type { ApiAnswer } from './ApiRequest';

/**
 * Whether something that stands before the server wants a sign-in of its own, mostly by a page. The server itself says in
 * JSON what is not for a user, and has no words for one whom it doesn't know.
 */
export function isLoginPage({ response: { status, headers }, data }: ApiAnswer): boolean {
  const type = headers.get('content-type') ?? '';
  if (status === 403) return type.includes('html');
  const isPage = typeof data === 'string' && !type.includes('json');
  return status === 401 && (isPage || headers.has('www-authenticate'));
}
