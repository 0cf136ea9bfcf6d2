import { useAtomValue } from 'jotai';
import { useEffect } from 'react';
import { usageLogAtom } from '../../../core/createUsageLog';
import type { QueueEntry } from '../../../playback/queue/QueueEntry';

/** Notes that the player is open, and each film that begins in it. */
export function useFilmLog({ key }: QueueEntry, hasStarted: boolean): void {
  const log = useAtomValue(usageLogAtom);
  useEffect(() => void log?.logScreenView('VideoPlaybackPage', 'VideoPlaybackPage'), [log]);

  const startedFilm = hasStarted && key;
  useEffect(() => {
    if (startedFilm !== false) void log?.logAnalyticsEvent('video_playback_started');
  }, [startedFilm, log]);
}
