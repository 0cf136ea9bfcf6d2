import { atom } from 'jotai';
import type { PlayerCalls, PlayerNews } from '../../../platform/Player';
import type { Surroundings } from '../../Surroundings';
import { MissingPlayerError } from './MissingPlayerError';

interface Connection {
  calls: PlayerCalls;
  /** Absent where the player doesn't tell them. */
  codecs?: readonly string[];
}

/** The process that plays. It starts when it is first needed, and anew after it has gone. */
export function createPlayerProcess(
  { store, host, connectPlayer, log }: Surroundings,
  news: PlayerNews & { gone(): void },
  /** Whatever the user has set. */
  prepare: (player: PlayerCalls) => Promise<unknown>,
) {
  /** Where its pictures come from. */
  const picturesAtom = atom<string>();
  let connection: Promise<Connection> | undefined;

  return {
    picturesAtom,
    start(): Promise<Connection> {
      connection ??= connect().catch(error => {
        connection = undefined;
        throw error;
      });
      return connection;
    },
    /** Nothing, as long as none runs: it gets all settings at its start. */
    async call(work: (player: PlayerCalls) => Promise<unknown>): Promise<void> {
      const used = connection;
      if (!used) return;
      await work((await used).calls).catch(error => {
        if (connection === used) throw error; // else it has gone meanwhile, of which everybody hears
      });
    },
  };

  async function connect(): Promise<Connection> {
    const address = await host.startPlayer().catch(cause => {
      throw new MissingPlayerError('The player does not start', { cause });
    });
    const { calls } = await connectPlayer(address, news, () => {
      connection = undefined;
      news.gone();
    });
    store.set(picturesAtom, address);
    const [codecs] = await Promise.all([
      calls.listCodecs().catch(error => {
        log('The player does not tell its codecs', error);
        return undefined;
      }),
      prepare(calls),
    ]);
    return { calls, codecs };
  }
}
