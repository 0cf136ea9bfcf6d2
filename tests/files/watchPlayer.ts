import type { Page } from 'playwright-core';
import type { PlayerNews, PlayerState } from '../../src/platform/Player';

interface WatchedPlayer {
  state: Partial<PlayerState>;
  /** How many entries it has opened. */
  starts: number;
}

/** What the player process tells the page: a screen doesn't show which tracks sound. */
export function watchPlayer(page: Page): WatchedPlayer {
  const player: WatchedPlayer = { state: {}, starts: 0 };
  page.on('websocket', socket => {
    if (!socket.url().endsWith('/calls')) return;
    socket.on('framereceived', ({ payload }) => {
      const { m: name, a: values } = JSON.parse(String(payload)) as { m?: keyof PlayerNews; a: [Partial<PlayerState>] };
      if (name === 'entryStarted') {
        player.starts++;
        player.state['time-pos'] = null;
      }
      if (name === 'changed') Object.assign(player.state, values[0]);
    });
  });
  return player;
}
