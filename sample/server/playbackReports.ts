import type { Item } from '../catalogue/Library';
import { findJobs } from '../playback';
import type { Call, Routes } from './Call';
import { planMarks } from './planMarks';
import { tellTime } from './tellTime';

/** What clients tell about their player. The resume position follows from it. */
export const playbackReports: Routes = {
  'POST /Sessions/Playing': call => {
    const item = notePlaying(call);
    if (!item) return;
    const { sample, user } = call;
    const { PlayCount = 0 } = sample.marksOf(user).get(item.Id) ?? {};
    sample.changeMarks(user, item.Id, {
      PlayCount: PlayCount + 1,
      LastPlayedDate: tellTime(),
      Played: item.Type === 'Audio',
    });
  },

  'POST /Sessions/Playing/Progress': call => {
    const item = notePlaying(call);
    const { PositionTicks } = call.body as Report;
    if (!item || PositionTicks == null) return;
    call.sample.changeMarks(call.user, item.Id, planMarks(item, PositionTicks), { isTold: false });
  },

  'POST /Sessions/Playing/Stopped': async ({ body, sample, session, user }) => {
    const { ItemId, PlaySessionId, PositionTicks, Failed } = body as Report;
    await findJobs(sample)
      .get(PlaySessionId ?? '')
      ?.end();
    session.playing = undefined; // also what has begun meanwhile
    session.lastReportAt = tellTime();
    const item = sample.library.items.find(({ Id }) => Id === ItemId);
    if (!item || Failed) return;
    // Who tells no position has played it to the end.
    const change = PositionTicks == null ? { PlaybackPositionTicks: 0, Played: true } : planMarks(item, PositionTicks);
    sample.changeMarks(user, item.Id, change);
  },
};

interface Report {
  ItemId?: string;
  MediaSourceId?: string;
  PlaySessionId?: string;
  PositionTicks?: number | null;
  Failed?: boolean;
  NowPlayingQueue?: unknown[] | null;
  PlaylistItemId?: string;
  [state: string]: unknown;
}

/** Keeps what the client tells about its player, and gives the item that it plays. */
function notePlaying({ body, sample, session }: Call): Item | undefined {
  const report = body as Report;
  const item = sample.library.items.find(({ Id }) => Id === report.ItemId);
  session.lastReportAt = tellTime();
  session.playing = item && {
    itemId: item.Id,
    state: {
      PositionTicks: report.PositionTicks ?? undefined,
      CanSeek: report.CanSeek ?? false,
      IsPaused: report.IsPaused ?? false,
      IsMuted: report.IsMuted ?? false,
      VolumeLevel: report.VolumeLevel ?? undefined,
      AudioStreamIndex: report.AudioStreamIndex ?? undefined,
      SubtitleStreamIndex: report.SubtitleStreamIndex ?? undefined,
      MediaSourceId: report.MediaSourceId ?? item.Id,
      PlayMethod: report.PlayMethod ?? 'DirectPlay',
      RepeatMode: report.RepeatMode ?? 'RepeatNone',
      PlaybackOrder: report.PlaybackOrder ?? 'Default',
    },
    queue: report.NowPlayingQueue ?? [],
    playlistItemId: report.PlaylistItemId,
  };
  return item;
}
