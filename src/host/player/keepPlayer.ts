import { fileURLToPath } from 'node:url';
import type { PlayerHostCalls } from '../../platform/Player';
import type { createRelay } from './createRelay';
import { type RunningPlayer, startPlayer } from './startPlayer';

const FILE = fileURLToPath(new URL('./player.js', import.meta.url));

/** One player process, from the first time that something plays until the app ends. */
export function keepPlayer(pageOrigin: string, relay: ReturnType<typeof createRelay>) {
  let running: Promise<RunningPlayer> | undefined;
  const calls: PlayerHostCalls = {
    async startPlayer() {
      running ??= startPlayer(FILE, { pageOrigin }, () => {
        running = undefined; // the page hears of it by its own connection, and asks again
      });
      return (await running).address;
    },
    hasPlayer: async () => running !== undefined,
    openStream: async (url, headers) => relay.open(url, headers),
    closeStream: async address => relay.close(address),
  };
  return {
    calls,
    async end() {
      (await running?.catch(() => undefined))?.close();
    },
  };
}
