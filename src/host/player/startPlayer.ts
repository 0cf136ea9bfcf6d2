import { fork } from 'node:child_process';
import type { PlayerStart } from './player';

export interface RunningPlayer {
  address: string;
  close(): void;
}

/** A film that kills libmpv ends only this process. */
export function startPlayer(file: string, start: PlayerStart, onEnd: () => void): Promise<RunningPlayer> {
  // Fewer heaps for libmpv's many threads: 370 MB after 200 films instead of 550 MB.
  // Sound libraries write to the terminal whatever they miss; libmpv's own errors come as messages.
  const player = fork(file, { env: { ...process.env, MALLOC_ARENA_MAX: '2' }, stdio: 'ignore' });
  player.once('exit', onEnd);
  player.on('error', onEnd); // it can't be started, or has ended before it was told anything
  player.send(start);
  return new Promise((resolve, reject) => {
    for (const end of ['exit', 'error']) player.once(end, () => reject(new Error('The player does not start')));
    player.once(
      'message',
      address => resolve({ address: String(address), close: () => void player.kill('SIGKILL') }), // nothing in it needs saving
    );
  });
}
