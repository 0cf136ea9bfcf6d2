import { useAtomValue } from 'jotai';
import { useEffect } from 'react';
import { usageLogAtom } from '../../../core/createUsageLog';
import type { QueueEntry } from '../../../playback/queue/QueueEntry';

/** Notes that the player is open, and what begins to play in it: each film, and music once. */
export function useUsageLog({ key, isVideo }: QueueEntry, hasStarted: boolean): void {
  const log = useAtomValue(usageLogAtom);
  useEffect(() => {
    const page = isVideo ? 'VideoPlaybackPage' : 'MusicPlaybackPage';
    void log?.logScreenView(page, page);
    if (!isVideo) void log?.logAnalyticsEvent('music_playback_started');
  }, [isVideo, log]);

  const startedFilm = isVideo && hasStarted && key;
  useEffect(() => {
    if (startedFilm !== false) void log?.logAnalyticsEvent('video_playback_started');
  }, [startedFilm, log]);
}
