import { type Cookie, parseCookie } from 'undici';

/** The cookies of one user. Each goes back to the very origin that set it, whatever domain it names. */
export class CookieJar {
  readonly #cookies = new Map<string, Cookie & { origin: string; path: string }>();

  keep(url: string, setCookies: string[]): void {
    const { origin } = new URL(url);
    for (const text of setCookies) {
      const cookie = parseCookie(text);
      if (!cookie?.name) continue;
      const path = cookie.path?.startsWith('/') ? cookie.path : '/';
      const endsAt = cookie.maxAge === undefined ? cookie.expires : Date.now() + cookie.maxAge * 1000;
      this.#cookies.set([origin, path, cookie.name].join(' '), { ...cookie, origin, path, expires: endsAt });
    }
  }

  /** The pairs for a "cookie" header. */
  pairsFor(url: string): string[] {
    const { origin, pathname } = new URL(url);
    return [...this.#cookies.values()]
      .filter(cookie => cookie.origin === origin && isBelow(pathname, cookie.path) && !isOver(cookie.expires))
      .map(({ name, value }) => `${name}=${value}`);
  }
}

const isBelow = (path: string, folder: string) => `${path}/`.startsWith(folder.endsWith('/') ? folder : `${folder}/`);
const isOver = (time?: Date | number) => time !== undefined && Number(time) <= Date.now();
