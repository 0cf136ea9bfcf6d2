import { host } from '../../../core/host';
import type { PlayerNews } from '../../../platform/Player';
import { connectPlayer, type Player } from '../../../playback/targets/local/connectPlayer';

export interface ClipState {
  stage: 'waiting' | 'opening' | 'playing' | 'ended' | 'failed';
  /** The last thing that went wrong with the clip. */
  complaint?: string;
  /** Where the player's pictures come from. */
  address?: string;
}

/** More would only cost time. */
const CLIP_SIZE = { width: 640, height: 360 };

/** A player of its own: what the app's player does is not touched, and a clip that kills this one ends nothing else. */
export function createClipPlayer(tell: (changes: Partial<ClipState>) => void) {
  let connection: Promise<Player> | undefined;
  let current: string | undefined;
  const fail = (complaint?: string) => tell({ stage: 'failed', ...(complaint && { complaint }) });

  const news: PlayerNews = {
    changed() {},
    arrived() {},
    entryStarted: id => id === current && tell({ stage: 'playing' }),
    entryEnded({ id, how, reason }) {
      if (id !== current || how === 'stopped') return;
      if (how === 'failed') fail(reason);
      else tell({ stage: 'ended' });
    },
    complained: complaint => current && tell({ complaint }),
  };

  return {
    async play(clip: string): Promise<void> {
      current = clip;
      tell({ stage: 'opening', complaint: undefined });
      try {
        connection ??= connect();
        const { calls } = await connection;
        await calls.open([{ id: clip, url: clip }], 0, true);
      } catch (error) {
        connection = undefined;
        fail((error as Error).message);
      }
    },
    async stop(): Promise<void> {
      current = undefined;
      tell({ stage: 'waiting', complaint: undefined });
      await connection?.then(({ calls }) => calls.stop()).catch(() => {}); // it has gone, which is as good
    },
    close(): void {
      current = undefined;
      connection?.then(player => player.close()).catch(() => {});
      connection = undefined;
    },
  };

  async function connect(): Promise<Player> {
    const address = await host.startPlayer();
    const player = await connectPlayer(address, news, () => {
      connection = undefined;
      if (current) fail();
    });
    await player.calls.setView({ ...CLIP_SIZE, fit: 'contain', subtitleShift: 0, covered: 0 });
    tell({ address });
    return player;
  }
}
