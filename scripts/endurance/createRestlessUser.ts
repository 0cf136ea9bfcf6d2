import { setTimeout } from 'node:timers/promises';
import type { Library } from '../../sample/catalogue/Library';
import type { startSample } from '../../sample/server/startSample';
import type { Hand } from './holdPage';

const PLAYABLE = ['Movie', 'Episode', 'Audio'];
const LONGEST_PAUSE_MS = 600;
const TICKS_PER_SECOND = 10_000_000;
/** Of films and of songs. One that leaves the window takes no press any more. */
const AREA = ':is([data-area=player], [data-area=miniPlayer]):not([inert])';
const PLAYER = `document.querySelector('${AREA}')`;

/** Somebody who never watches anything to its end. */
export function createRestlessUser(
  hand: Hand,
  server: Awaited<ReturnType<typeof startSample>>,
  { items }: Pick<Library, 'items'>,
) {
  const playable = items.filter(({ Type, Path }) => PLAYABLE.includes(Type) && Path);
  const done = { played: 0, jumped: 0, switched: 0, paused: 0, closed: 0 };
  const troubles: string[] = [];
  const isPlaying = () => hand.look<boolean>(`Boolean(${PLAYER})`);

  const actions: Record<keyof typeof done, () => Promise<void>> = {
    async played() {
      const ItemIds = Array.from({ length: 4 }, () => pick(playable).Id);
      const StartPositionTicks = Math.floor(Math.random() * 10) * TICKS_PER_SECOND;
      server.tell('Play', { ItemIds, PlayCommand: 'PlayNow', StartPositionTicks });
      await hand.waitFor(PLAYER);
    },
    jumped: () => hand.press(`${AREA} [aria-label=Position]`, Math.random() * 0.9),
    switched: () => hand.press(`${AREA} [aria-label=Next]`),
    async paused() {
      await hand.type('MediaPlayPause');
      await hand.type('MediaPlayPause');
    },
    async closed() {
      await hand.type('MediaStop');
      await hand.waitFor(`!${PLAYER}`);
    },
  };

  return {
    done,
    /** What the app has said, and what couldn't be done, such as a press on a button that had just gone. */
    troubles,
    async act(): Promise<void> {
      const name = (await isPlaying())
        ? pick(['jumped', 'jumped', 'jumped', 'switched', 'paused', 'played', 'closed'] as const)
        : 'played';
      try {
        await actions[name]();
        done[name]++;
      } catch (error) {
        troubles.push(`${name}: ${error}`);
      }
      const words = await hand.look<string | undefined>(`${PLAYER}?.innerText`);
      if (words?.includes('Retry')) troubles.push(words.replaceAll(/\s+/g, ' '));
      await setTimeout(Math.random() * LONGEST_PAUSE_MS);
    },
    async close(): Promise<void> {
      if (await isPlaying()) await actions.closed();
    },
  };
}

const pick = <Value>(values: readonly Value[]): Value => values[Math.floor(Math.random() * values.length)]!;
