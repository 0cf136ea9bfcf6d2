import { readdirSync, readFileSync } from 'node:fs';

/** The player processes that an app has started. */
export function findPlayers(appId: number): number[] {
  return readdirSync('/proc')
    .map(Number)
    .filter(id => {
      try {
        const parent = Number(/^PPid:\s*(\d+)/m.exec(readFileSync(`/proc/${id}/status`, 'utf8'))?.[1]);
        return parent === appId && readFileSync(`/proc/${id}/cmdline`, 'utf8').includes('player.js');
      } catch {
        return false; // it has just ended
      }
    });
}
