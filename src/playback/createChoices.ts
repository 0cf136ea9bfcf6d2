import type { Choices } from './choicesOf';
import type { PlaybackState, VideoFit } from './PlaybackState';
import type { Surroundings } from './Surroundings';
import type { PlaybackTarget } from './targets/PlaybackTarget';

/** Whoever goes on making them smaller shall still find them. */
const SMALLEST_SUBTITLES = 0.1;

interface Chosen {
  read(): PlaybackState;
  show(changes: Partial<PlaybackState>): void;
  /** What plays now. */
  readTarget(): PlaybackTarget;
  /** The server hears how loud it is. */
  followReports(): void;
  /** The player of this machine draws the subtitles, wherever it plays. */
  followHere(): Promise<unknown>;
  fitMode: Surroundings['fitMode'];
}

/** How loud and how fast it plays, and how it looks. */
export function createChoices({ read, show, readTarget, followReports, followHere, fitMode }: Chosen) {
  const followLook = async () => {
    await Promise.all([followHere(), readTarget().followLook?.()]);
  };
  return {
    async setVolume(volume: number): Promise<void> {
      const currentVolume = Math.min(100, Math.max(0, volume));
      show({ currentVolume, isMuted: false });
      followReports(); // also while it is paused
      await readTarget().followVolume?.();
    },
    async toggleMute(): Promise<void> {
      show({ isMuted: !read().isMuted });
      followReports();
      await readTarget().followVolume?.();
    },
    async setSpeed(playbackRate: number): Promise<void> {
      show({ playbackRate });
      await readTarget().followSpeed?.();
    },
    async setFitMode(videoDisplayMode: VideoFit): Promise<void> {
      show({ videoDisplayMode });
      await Promise.all([followLook(), fitMode.store(videoDisplayMode)]);
    },
    async setSubtitleScaleFactor(factor: number): Promise<void> {
      show({ subtitleScaleFactor: Math.max(SMALLEST_SUBTITLES, factor) });
      await followLook();
    },
    async setSubtitleDelay(subtitleDelayMs: number): Promise<void> {
      show({ subtitleDelayMs });
      await followLook();
    },
    /** In pixels of the page. */
    async setSubtitleOffset(subtitleOffset: PlaybackState['subtitleOffset']): Promise<void> {
      show({ subtitleOffset });
      await followLook();
    },
    /** The window to which it belongs has changed how it looks or sounds. */
    async followChoices(choices: Partial<Choices>): Promise<void> {
      show(choices);
      await followHere();
    },
  };
}
