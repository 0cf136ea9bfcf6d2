import type { createPlayback } from '../createPlayback';
import { parsePlaybackStateMessage } from './playbackStateJson';
import { playerCalls } from './playerCalls';

/** What a control window does when another one says so. It has no film of the main window to give back. */
export const controlWindowCalls = (playback: ReturnType<typeof createPlayback>) => ({
  ...playerCalls(playback),
  initialize(text: string) {
    const received = parsePlaybackStateMessage(text);
    if (!received) return true;
    const { state, positionMs } = received;
    const { queue, currentItemIndex = 0 } = state;
    if (queue[currentItemIndex])
      void playback.takeOver({ state: { ...state, currentItemIndex, status: 'Playing' }, positionMs });
    else void playback.close();
    return true;
  },
  async shutdownNow() {
    await playback.close();
    return true;
  },
});
