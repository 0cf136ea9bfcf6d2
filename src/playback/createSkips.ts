import { atom, type createStore } from 'jotai';

/** So long after the last press, several of them become one jump. */
const JUMP_AFTER_MS = 500;

interface Target {
  readSeconds(): number;
  /** Absent where nobody knows it, as with a live channel. */
  readDuration(): number | undefined;
  seek(seconds: number): Promise<void>;
}

/** Short jumps back and forth, which add up while the user goes on pressing. */
export function createSkips(store: ReturnType<typeof createStore>, { readSeconds, readDuration, seek }: Target) {
  /** How far the jump will go, for the screen. */
  const pendingAtom = atom(0);
  let timer: ReturnType<typeof setTimeout> | undefined;

  const forget = () => {
    clearTimeout(timer);
    store.set(pendingAtom, 0);
  };
  const jump = () => {
    const target = Math.max(0, readSeconds() + store.get(pendingAtom));
    forget();
    void seek(Math.min(target, readDuration() ?? target));
  };
  return {
    pendingAtom,
    forget,
    skip(seconds: number): void {
      clearTimeout(timer);
      store.set(pendingAtom, pending => pending + seconds);
      timer = setTimeout(jump, JUMP_AFTER_MS);
    },
  };
}
