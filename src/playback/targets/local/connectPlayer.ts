import { createBirpc } from 'birpc';
import type { PlayerCalls, PlayerNews } from '../../../platform/Player';

export type Player = { calls: PlayerCalls; close(): void };

/** The page's end of the player: calls out, news in. `onGone` means that the player process has ended. */
export function connectPlayer(address: string, news: PlayerNews, onGone: () => void): Promise<Player> {
  const socket = new WebSocket(`ws://${address}/calls`);
  const calls = createBirpc<PlayerCalls, PlayerNews>(news, {
    post: message => socket.send(message),
    on: receive => socket.addEventListener('message', ({ data }) => receive(data)),
    serialize: JSON.stringify,
    deserialize: JSON.parse,
  });
  let isClosed = false;
  const close = () => {
    isClosed = true;
    socket.close();
  };
  socket.addEventListener('close', () => {
    calls.$close(new Error('The player has gone')); // whoever waits for an answer gets this error
    if (!isClosed) onGone();
  });
  return new Promise((resolve, reject) => {
    socket.addEventListener('open', () => resolve({ calls, close }));
    socket.addEventListener('error', () => reject(new Error('The player does not answer')));
  });
}
