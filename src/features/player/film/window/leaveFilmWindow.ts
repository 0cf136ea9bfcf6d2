import { host, store } from '../../../../core/host';
import { bitrateLimit, isLentAtom, playback } from '../../../../playback/playback';
import { chosenIn } from '../../../../playback/streams/chosenIn';
import { writeHandedOver } from '../../../../playback/windows/playbackStateJson';
import type { Place } from '../../../../playback/windows/readWindowPlace';
import { moveWindow } from './moveWindow';

/** While the main window opens. */
const ASK_AGAIN_MS = 300;

/** The film goes back to the main window. */
export async function leaveFilmWindow(): Promise<void> {
  await giveBack();
  window.close();
}

/** Until it plays there it goes on here, while this window moves to the same place. */
async function giveBack(): Promise<void> {
  const moving = host.callWindow(0, 'readPlace').then(place => moveWindow(place as Place));
  const goingOn = host.callWindow(0, 'takeBack');
  await Promise.allSettled([moving, goingOn]); // the main window may have gone, or know nothing of the film any more
}

/** Brings the main window to the front, or opens it anew. */
export async function returnToMainWindow(): Promise<void> {
  void host.showMainWindow();
  if (store.get(isLentAtom)) await giveBack();
  const hasMainGone = !store.get(isLentAtom); // maybe only now
  while (hasMainGone && !(await handOver().catch(() => false)))
    await new Promise(resolve => setTimeout(resolve, ASK_AGAIN_MS));
  window.close();
}

/** To a main window that doesn't know the film, as it is younger. */
function handOver(): Promise<unknown> {
  const state = store.get(playback.stateAtom);
  const shown = { ...state, status: state.isPaused ? 'Paused' : 'Playing' } as const;
  const { mediaSourceId } = chosenIn(state, { stream: store.get(playback.streamAtom) });
  const positionMs = playback.readSeconds() * 1000;
  const handedOver = { state: shown, positionMs, mediaSourceId, bitrateLimit: bitrateLimit.read() };
  return host.callWindow(0, 'initialize', writeHandedOver(handedOver));
}
