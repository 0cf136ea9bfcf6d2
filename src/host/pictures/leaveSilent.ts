import { heardAt } from '../http/heardAt';

const PATIENCE_MS = 5000;
/** For a server that was silent a moment ago, and has said nothing since. One far away never answers so soon. */
const SHORT_PATIENCE_MS = 500;
const SHORT_FOR_MS = 15_000;
const leftAt = new Map<string, number>();

/**
 * Gives up on a server that answers nothing at all, but waits for one that is only slow. The browser has few connections
 * to the host: pictures that never come would hold up those that are there, and the app's own files.
 */
export async function leaveSilent<Result>(
  url: string,
  signal: AbortSignal,
  load: (signal: AbortSignal) => Promise<Result>,
): Promise<Result> {
  const { origin } = new URL(url);
  const silence = new AbortController();
  const left = leftAt.get(origin) ?? -Infinity;
  const wasSilent = left > heardAt(url) && performance.now() - left < SHORT_FOR_MS;
  let since = performance.now();
  const check = () => {
    if (heardAt(url) < since) {
      if (!wasSilent) leftAt.set(origin, performance.now());
      return silence.abort(new Error('The server answers nothing'));
    }
    since = performance.now();
    timer = setTimeout(check, PATIENCE_MS);
  };
  let timer = setTimeout(check, wasSilent ? SHORT_PATIENCE_MS : PATIENCE_MS);
  try {
    return await load(AbortSignal.any([signal, silence.signal]));
  } finally {
    clearTimeout(timer);
  }
}
