import { createFailure } from '../../common/createFailure';
import type { ServerRequest } from '../../platform/Requests';
import { askOnce } from './askOnce';
import { CookieJar } from './CookieJar';
import { leaveAnswer } from './leaveAnswer';
import { planRedirect } from './planRedirect';
import type { AskServer } from './ServerAnswer';

const MOST_REDIRECTS = 5;
const jars = new Map<string, CookieJar>();

/** Asks a server with the cookies that it set, and goes where it sends the request on to. */
export const askServer: AskServer = async (request, signal) => {
  const jar = request.cookieJar === undefined ? undefined : openJar(request.cookieJar);
  let next = prepare(request);
  for (let redirects = 0; ; redirects++) {
    const { url, headers } = next;
    const pairs = new Set([headers?.cookie, ...(jar?.pairsFor(url) ?? [])]); // it may bring one that is here too
    const cookie = [...pairs].filter(Boolean).join('; ');
    const answer = await askOnce(cookie ? { ...next, headers: { ...headers, cookie } } : next, signal);
    const valuesOf = (wanted: string) => answer.headers.flatMap(([name, value]) => (name === wanted ? value : []));
    jar?.keep(url, valuesOf('set-cookie'));

    const onward = redirects < MOST_REDIRECTS && planRedirect(next, answer.status, valuesOf('location')[0]);
    if (!onward) return answer;
    await leaveAnswer(answer);
    next = onward;
  }
};

/** Header names in small letters, as each may stand there only once. */
function prepare(request: ServerRequest): ServerRequest {
  if (!/^https?:/.test(new URL(request.url).protocol)) {
    throw createFailure('The address of a server begins with http or https', 'invalidAddress');
  }
  const headers = Object.entries(request.headers ?? {}).map(([name, value]) => [name.toLowerCase(), value]);
  return { ...request, headers: Object.fromEntries(headers) };
}

function openJar(name: string): CookieJar {
  const jar = jars.get(name) ?? new CookieJar();
  jars.set(name, jar);
  return jar;
}
