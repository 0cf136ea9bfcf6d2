import type { ServerRequest } from '../../platform/Requests';

/** What another server may hear of a request. Everything else can sign somebody in. */
const HARMLESS_HEADERS = ['accept', 'accept-language', 'content-type', 'if-range', 'range'];

/** The request that a redirect asks for, or nothing where the answer is none, or one that must not be followed. */
export function planRedirect(request: ServerRequest, status: number, location?: string): ServerRequest | undefined {
  const isRedirect = [301, 302, 303, 307, 308].includes(status);
  if (!isRedirect || !location || !URL.canParse(location, request.url)) return undefined;
  const url = new URL(location, request.url);
  if (!/^https?:$/.test(url.protocol)) return undefined;

  const becomesGet = status === 303 ? request.method !== 'HEAD' : status < 303 && request.method === 'POST';
  const { body, headers = {}, ...rest } = becomesGet ? { ...request, method: 'GET', body: undefined } : request;
  const isSameServer = url.origin === new URL(request.url).origin;
  if (body && !isSameServer) return undefined; // it may hold a password
  const mayGoOn = (name: string) =>
    (isSameServer || HARMLESS_HEADERS.includes(name)) && !(becomesGet && name.startsWith('content-'));
  return {
    ...rest,
    url: url.href,
    body,
    headers: Object.fromEntries(Object.entries(headers).filter(([name]) => mayGoOn(name))),
  };
}
