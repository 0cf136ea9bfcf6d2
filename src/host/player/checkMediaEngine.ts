import { existsSync } from 'node:fs';
import type { MachinePart } from '../../platform/MachineParts';
import { startPlayer } from './startPlayer';

/** Starts a player process, which ends at once where libmpv is missing. */
export async function checkMediaEngine(): Promise<MachinePart> {
  try {
    const player = await startPlayer({ pageOrigin: '' });
    player.close();
    return { isReady: true };
  } catch {
    return {
      isReady: false,
      trouble: { kind: 'noMediaEngine' },
      installCommand: existsSync('/usr/bin/apt') ? 'sudo apt install libmpv2' : undefined,
    };
  }
}
