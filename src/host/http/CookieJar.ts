interface Cookie {
  origin: string;
  path: string;
  name: string;
  value: string;
  endsAt: number;
}

/** Some servers set one of a new name with each answer. */
const MOST_COOKIES = 100;

/** The cookies of one user. Each goes back to the very origin that set it, whatever domain it names. */
export class CookieJar {
  readonly #cookies = new Map<string, Cookie>();

  keep(url: string, setCookies: string[]): void {
    for (const text of setCookies) {
      const cookie = readCookie(new URL(url).origin, text);
      const key = [cookie.origin, cookie.path, cookie.name].join(' ');
      this.#cookies.delete(key); // else a renewed one would stay among the oldest
      this.#cookies.set(key, cookie);
    }
    for (const oldest of [...this.#cookies.keys()].slice(0, -MOST_COOKIES)) this.#cookies.delete(oldest);
  }

  /** The pairs for a "cookie" header. */
  pairsFor(url: string): string[] {
    const { origin, pathname } = new URL(url);
    return [...this.#cookies.values()]
      .filter(cookie => cookie.origin === origin && isBelow(pathname, cookie.path) && cookie.endsAt > Date.now())
      .map(({ name, value }) => `${name}=${value}`);
  }
}

function readCookie(origin: string, text: string): Cookie {
  const [[name, value], ...rest] = text.split(';').map(splitPair) as [Pair, ...Pair[]];
  const attributes = new Map(rest.map(([attribute, its]) => [attribute.toLowerCase(), its]));
  const path = attributes.get('path') ?? '';
  const seconds = attributes.get('max-age');
  const endsAt = seconds ? Date.now() + Number(seconds) * 1000 : Date.parse(attributes.get('expires') ?? '');
  // One without a time stays as long as the app runs. To delete one, servers name the first second of 1970, which is 0.
  const lasts = Number.isNaN(endsAt);
  return { origin, name, value, path: path.startsWith('/') ? path : '/', endsAt: lasts ? Infinity : endsAt };
}

type Pair = [name: string, value: string];

function splitPair(text: string): Pair {
  const [name = '', ...value] = text.split('=');
  return [name.trim(), value.join('=').trim()];
}

const isBelow = (path: string, folder: string) => `${path}/`.startsWith(folder.endsWith('/') ? folder : `${folder}/`);
