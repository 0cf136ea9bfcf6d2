import { atom, type createStore } from 'jotai';
import { createClock } from './createClock';
import { type Times, UNNOTICED_SECONDS } from './targets/PlaybackTarget';

/** Most films are open by then. */
const FIRST_LEAD_SECONDS = 1;
const MOST_MEETINGS = 4;
const NOWHERE: Times = { seconds: 0, speed: 1 };

/** Where the current entry is. The atom changes only some times a second; the clock runs on between. */
export function createTimes(store: ReturnType<typeof createStore>, isPlaying: () => boolean) {
  const timesAtom = atom<Times>(NOWHERE);
  const clock = createClock();
  let isOnItsWay = false;
  const read = () => store.get(timesAtom);
  const run = () => clock.run(isPlaying() && !isOnItsWay ? read().speed : 0);
  return {
    timesAtom,
    read,
    readSeconds: clock.read,
    /** After a change of `isPlaying`. */
    run,

    /** `isAhead` while it is still on its way there. */
    tell({ seconds, speed, ...others }: Partial<Times>, isAhead = false): void {
      if (seconds !== undefined) {
        clock.set(seconds);
        isOnItsWay = isAhead;
      }
      const shown = seconds !== undefined && { seconds: Math.max(0, seconds) }; // it is less until a song is heard
      // Some televisions tell 0 while they rest, which the browser refuses to hear.
      store.set(timesAtom, times => ({ ...times, ...others, ...shown, speed: speed || times.speed }));
      run();
    },

    /**
     * Has something ready where the film will be by then, and waits for it there. To jump while nothing plays would be
     * heard, on a busy machine for seconds.
     */
    async meet(getReady: (seconds: number) => Promise<void>): Promise<void> {
      let leadSeconds = FIRST_LEAD_SECONDS;
      for (let tries = 0; tries < MOST_MEETINGS; tries++) {
        const { durationSeconds = Number.POSITIVE_INFINITY, speed } = read();
        const isMoving = isPlaying();
        const startedAt = performance.now();
        const from = Math.max(0, clock.read());
        const goal = isMoving ? Math.min(from + leadSeconds * speed, durationSeconds) : from;
        await getReady(goal);
        const leftSeconds = (goal - clock.read()) / speed;
        if (!isMoving) return;
        if (leftSeconds > -UNNOTICED_SECONDS) return new Promise(resolve => setTimeout(resolve, leftSeconds * 1000));
        if (tries > 0) leadSeconds = (performance.now() - startedAt) / 1000; // at first it was opened, too
      }
    },
  };
}
