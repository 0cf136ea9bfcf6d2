import type { PlaybackState } from './PlaybackState';

/** How the user wants to see and hear it. Together with what plays this moves from window to window. */
export type Choices = ReturnType<typeof choicesOf>;

/** With the sound and the subtitles that it has. */
export const allChoicesOf = (state: PlaybackState) => ({
  ...choicesOf(state),
  currentAudioStreamIndex: state.currentAudioStreamIndex,
  currentSubtitleStreamIndex: state.currentSubtitleStreamIndex,
});

export const choicesOf = (state: PlaybackState) => ({
  currentVolume: state.currentVolume,
  isMuted: state.isMuted,
  playbackRate: state.playbackRate,
  videoDisplayMode: state.videoDisplayMode,
  subtitleScaleFactor: state.subtitleScaleFactor,
  subtitleDelayMs: state.subtitleDelayMs,
  subtitleOffset: state.subtitleOffset,
});
