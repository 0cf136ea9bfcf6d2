import { ask } from '../../../api/ask';
import { backendOperations } from '../../../api/backend/backendOperations';
import { store } from '../../../core/host';
import { askForTrakt, rememberCode, renewTrakt } from '../../../session/trakt/linkTrakt';
import { traktAtom, traktClientAtom, traktLinkAtom } from '../../../session/trakt/traktAtom';

const USUAL_INTERVAL_SECONDS = 5;

export interface TraktCode {
  /** What the user types, and where. */
  code: string;
  address: string;
  /** On the clock of `performance`, which nobody sets. */
  endsAt: number;
}

/**
 * Gets a code, shows it, and waits until the user has entered it elsewhere. Asks again only once the answer before has
 * come, and a last time when the code ends.
 */
export async function waitForTrakt(
  show: (code: TraktCode) => void,
  signal: AbortSignal,
): Promise<'linked' | 'refused' | 'expired'> {
  if (store.get(traktAtom)) return 'linked'; // a new question would end that
  await askForTrakt('/');
  const answer = await ask(store.get(traktClientAtom)!, backendOperations.getDeviceCode, {}, signal);
  signal.throwIfAborted();
  const { deviceCode, userCode = '', verificationUrl = '', expiresIn = 0, interval } = answer ?? {};
  if (!deviceCode) throw new Error('The backend has given no code');
  await rememberCode(deviceCode);
  const endsAt = performance.now() + expiresIn * 1000;
  show({ code: userCode, address: verificationUrl, endsAt });
  for (;;) {
    const leftMs = Math.max(0, endsAt - performance.now());
    await new Promise(resolve => setTimeout(resolve, Math.min(leftMs, (interval || USUAL_INTERVAL_SECONDS) * 1000)));
    signal.throwIfAborted();
    if (await renewTrakt()) return 'linked';
    signal.throwIfAborted();
    if (performance.now() >= endsAt) return 'expired';
    if (!store.get(traktLinkAtom)) return 'refused';
  }
}
