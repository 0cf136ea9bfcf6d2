import { useAtomValue } from 'jotai';
import { useEffect } from 'react';
import { usageLogAtom } from '../../../core/createUsageLog';
import { windowNumber } from '../../../core/host';
import type { QueueEntry } from '../../../playback/queue/QueueEntry';

const [PAGE, START] =
  windowNumber === 0
    ? ['VideoPlaybackPage', 'video_playback_started']
    : ['PipVideoPlaybackPage', 'pip_video_playback_started'];

/** Notes that the player is open, and each film that begins in it. */
export function useFilmLog({ key }: QueueEntry, hasStarted: boolean): void {
  const log = useAtomValue(usageLogAtom);
  useEffect(() => void log?.logScreenView(PAGE, PAGE), [log]);

  const startedFilm = hasStarted && key;
  useEffect(() => {
    if (startedFilm !== false) void log?.logAnalyticsEvent(START);
  }, [startedFilm, log]);
}
