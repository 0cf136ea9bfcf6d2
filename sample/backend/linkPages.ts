import { randomBytes } from 'node:crypto';
import { Refusal } from '../server/Refusal';
import { type Backend, USER } from './Backend';

/** Where users decide, in their browser. On the real website they would sign in first. */
export function showLinkPage(backend: Backend, path: string, query: URLSearchParams): string {
  switch (path) {
    case '/activate':
      return enterCode(backend, query);
    case '/oauth/authorize': {
      const redirect = new URL(query.get('redirect_uri') ?? 'about:blank');
      if (redirect.origin !== backend.address) throw Refusal.empty(400);
      const [allowed, refused] = [new URL(redirect), new URL(redirect)];
      allowed.searchParams.set('code', randomBytes(16).toString('hex'));
      refused.searchParams.set('error', 'access_denied');
      return ask(`<a href="${quote(allowed)}">Allow</a><a href="${quote(refused)}">Refuse</a>`);
    }
    case '/trakt/oauth/redirect': {
      const [token, back] = [query.get('access_token'), new URL(query.get('destination') ?? 'about:blank')];
      if (!token || back.protocol !== 'quorvin:') throw Refusal.empty(400);
      const isAllowed = query.has('code');
      if (isAllowed) backend.linked.add(token);
      back.searchParams.set('traktConnectResult', String(isAllowed));
      return page(`<h1>Done</h1><p><a href="${quote(back)}">Go back to Quorvin</a></p>`);
    }
  }
  throw Refusal.empty(404);
}

function enterCode({ codes }: Backend, query: URLSearchParams): string {
  const typed = query.get('code')?.trim().toUpperCase();
  const code = [...codes.values()].find(({ userCode }) => userCode === typed);
  const decision = query.get('decision');
  if (code && code.expiresAt > performance.now() && (decision === 'allowed' || decision === 'refused')) {
    code.decision = decision;
    return page('<h1>Done</h1><p>You can go back to the app.</p>');
  }
  const wrong = typed ? '<p>Nobody waits for this code.</p>' : '';
  return ask(`${wrong}<form><input name="code" autofocus placeholder="Code">
    <button name="decision" value="allowed">Allow</button><button name="decision" value="refused">Refuse</button></form>`);
}

const ask = (answers: string) =>
  page(`<h1>Sample account</h1><p>May Quorvin read the lists and the calendar of ${USER.name}?</p>${answers}`);

const page = (content: string) => `<!doctype html><html lang="en"><meta charset="utf-8">
  <meta name="viewport" content="width=device-width"><title>Sample account</title>
  <style>body { font: 18px system-ui; margin: 15vh auto; max-width: 24rem; padding: 0 1rem; color-scheme: light dark }
  a, button, input { font: inherit; margin: 0 1rem 1rem 0; padding: .5rem }</style>${content}</html>`;

const quote = (address: URL) => address.href.replaceAll('&', '&amp;').replaceAll('"', '&quot;');
