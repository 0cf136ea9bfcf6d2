import type { PlaybackState } from './PlaybackState';

/** How the user wants to see and hear it. Together with what plays this moves from window to window. */
export type Choices = ReturnType<typeof choicesOf>;

export const choicesOf = (state: PlaybackState) => ({
  currentVolume: state.currentVolume,
  isMuted: state.isMuted,
  playbackRate: state.playbackRate,
  videoDisplayMode: state.videoDisplayMode,
  subtitleScaleFactor: state.subtitleScaleFactor,
  subtitleDelayMs: state.subtitleDelayMs,
  subtitleOffset: state.subtitleOffset,
});
