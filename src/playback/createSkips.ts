import { atom, type createStore } from 'jotai';

/** One press on a key, or on a remote control's button. */
export const SKIP_SECONDS = 15;
/** So long after the last press, several of them become one jump where each costs a server much. */
const JUMP_AFTER_MS = 500;
/** A key that is held too long would end the film, and lose its place. */
const LAST_SECONDS = 5;
/** So long the screen still shows where it went. */
const SHOWN_FOR_MS = 1000;

interface Target {
  readSeconds(): number;
  /** Absent where nobody knows it, as with a live channel. */
  readDuration(): number | undefined;
  /** The file is read as it is: a jump costs no more than reading on. */
  isQuick(): boolean;
  seek(seconds: number): Promise<void>;
}

/** Short jumps back and forth, which add up while the user goes on pressing. */
export function createSkips(store: ReturnType<typeof createStore>, target: Target) {
  /** How far the jump will go, for the screen. */
  const pendingAtom = atom(0);
  const isSkippingAtom = atom(false);
  let timer: ReturnType<typeof setTimeout> | undefined;
  let shownTimer: ReturnType<typeof setTimeout> | undefined;
  /** Where the last jump goes. The player may still tell of the one before, and presses would be lost. */
  let goal: number | undefined;

  const forget = () => {
    clearTimeout(timer);
    goal = undefined;
    store.set(pendingAtom, 0);
  };
  const jump = () => {
    const from = goal ?? target.readSeconds();
    const seconds = Math.max(0, from + store.get(pendingAtom));
    const last = Math.max(from, (target.readDuration() ?? Number.POSITIVE_INFINITY) - LAST_SECONDS);
    forget();
    goal = Math.min(seconds, last);
    void target.seek(goal);
  };
  const rest = () => {
    goal = undefined;
    store.set(isSkippingAtom, false);
  };
  return {
    pendingAtom,
    isSkippingAtom,
    forget,
    skip(seconds: number): void {
      clearTimeout(timer);
      clearTimeout(shownTimer);
      store.set(isSkippingAtom, true);
      shownTimer = setTimeout(rest, SHOWN_FOR_MS);
      store.set(pendingAtom, pending => pending + seconds);
      if (target.isQuick()) jump();
      else timer = setTimeout(jump, JUMP_AFTER_MS);
    },
  };
}
