import { usageLogAtom } from '../core/createUsageLog';
import { store } from '../core/host';
import { playback } from './playback';

const EVENTS = { airPlay: 'airplay_connected', googleCast: 'google_cast_connected' };

/** Notes that a television or a loudspeaker plays from now on. */
export function noteCasting(kind: keyof typeof EVENTS): void {
  const usage = store.get(usageLogAtom);
  const { queue, currentItemIndex: startIndex } = store.get(playback.stateAtom);
  void usage?.logAnalyticsEvent(EVENTS[kind]);
  if (startIndex === undefined) return;
  void usage?.logAnalyticsEvent('ExternalPlaybackStarted', {
    startIndex,
    queueLength: queue.length,
    airPlay: String(kind === 'airPlay'),
    googleCast: String(kind === 'googleCast'),
  });
}
