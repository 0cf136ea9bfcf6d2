import { fork } from 'node:child_process';
import { fileURLToPath } from 'node:url';

/** A small machine that has just been switched on takes seconds to start a process. */
const FOUND_WITHIN_MS = 10_000;
/** The system may be asking the user for a password. */
const UNLOCKED_WITHIN_MS = 30_000;

/** The key that the system's key ring keeps for this app, or nothing where no key ring answers. */
export function askKeyRing(foundWithinMs = FOUND_WITHIN_MS): Promise<Buffer | undefined> {
  const keyRing = fork(fileURLToPath(new URL('./keyRing.js', import.meta.url)), { stdio: 'ignore' });
  const giveUp = () => keyRing.kill('SIGKILL');
  process.once('exit', giveUp);
  let timer = setTimeout(giveUp, foundWithinMs);
  return new Promise(resolve => {
    keyRing.on('message', message => {
      if (message !== 'found') return resolve(Buffer.from(String(message), 'base64'));
      clearTimeout(timer);
      timer = setTimeout(giveUp, UNLOCKED_WITHIN_MS);
    });
    const end = () => {
      clearTimeout(timer);
      process.off('exit', giveUp);
      resolve(undefined);
    };
    keyRing.once('exit', end);
    keyRing.once('error', end); // it couldn't even start
  });
}
