import type { createPlayback } from '../createPlayback';

type Playback = ReturnType<typeof createPlayback>;

/** What each window that plays does when another one says so. */
export const playerCalls = (playback: Playback) => ({
  playbackPause: whenDone(() => playback.setPaused(true)),
  playbackPlay: whenDone(() => playback.setPaused(false)),
  playbackPlayPause: whenDone(playback.togglePause),
  playbackNext: whenDone(playback.next),
  playbackPrevious: whenDone(playback.previous),
  playbackJumpToIndex: (index: number) => void playback.playAt(index),
  playbackSeek: whenDone((milliseconds: number) => playback.seek(milliseconds / 1000)),
  playbackAudioIndex: whenDone((index: number) => playback.selectStream('audio', index)),
  playbackSubtitleIndex: whenDone((index: number) => playback.selectStream('subtitle', index)),
});

function whenDone<Argument>(work: (argument: Argument) => Promise<unknown>): (argument: Argument) => Promise<true> {
  return async argument => {
    await work(argument);
    return true;
  };
}
