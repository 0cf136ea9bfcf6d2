import { fork } from 'node:child_process';
import { fileURLToPath } from 'node:url';
import type { PlayerMessage, PlayerStart } from './player';

/** So often the player is asked whether it still works. */
const ASKS_EVERY_MS = 3000;
/** After so many questions without an answer it hangs, and nobody could even stop it. */
const MOST_SILENCES = 3;
/** Until it is there: libmpv may lie on a slow disk. */
const MORE_AT_START = 7;
const FILE = fileURLToPath(new URL('./player.js', import.meta.url));

interface RunningPlayer {
  address: string;
  close(): void;
}

/** A process of its own for each page that plays. It ends with the page, and a film that kills libmpv ends only it. */
export function startPlayer(start: PlayerStart): Promise<RunningPlayer> {
  // Fewer heaps for libmpv's many threads: 370 MB after 200 films instead of 550 MB.
  // Sound libraries write to the terminal whatever they miss; the player's own errors come as messages.
  const player = fork(FILE, { env: { ...process.env, MALLOC_ARENA_MAX: '2' }, stdio: 'ignore' });
  player.send(start);
  let silences = -MORE_AT_START;
  const watch = setInterval(() => {
    if (silences++ < MOST_SILENCES) return void (player.connected && player.send('areYouWell'));
    console.error('The player hangs, and is ended');
    player.kill('SIGKILL'); // the page hears that it has gone, and starts another one
  }, ASKS_EVERY_MS);
  return new Promise((resolve, reject) => {
    // It can't be started, or ends before it is told anything.
    for (const end of ['exit', 'error']) {
      player.on(end, () => {
        clearInterval(watch);
        reject(new Error('The player does not start'));
      });
    }
    player.on('message', (message: PlayerMessage) => {
      silences = 0;
      if (message === 'well') return;
      if ('complaint' in message) console.error(`Player: ${message.complaint}`);
      else resolve({ address: message.address, close: () => void player.kill('SIGKILL') }); // nothing in it needs saving
    });
  });
}
