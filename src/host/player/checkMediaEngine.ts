import { fork } from 'node:child_process';
import { existsSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import type { MachinePart } from '../../platform/MachineParts';

/** Starts a player process, which ends at once where libmpv is missing. */
export function checkMediaEngine(): Promise<MachinePart> {
  const player = fork(fileURLToPath(new URL('./player.js', import.meta.url)), { stdio: 'ignore' });
  return new Promise(resolve => {
    player.once('message', () => resolve({ isReady: true }));
    player.once('exit', () =>
      resolve({
        isReady: false,
        trouble: { kind: 'noMediaEngine' },
        installCommand: existsSync('/usr/bin/apt') ? 'sudo apt install libmpv2' : undefined,
      }),
    );
  });
}
