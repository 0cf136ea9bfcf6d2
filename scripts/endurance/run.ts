import { setTimeout } from 'node:timers/promises';
import { buildLibrary, findCacheFolder } from '../../sample/library';
import { startSample } from '../../sample/server/startSample';
import { launchBrowser } from '../../tests/launchBrowser';
import { findPlayers } from '../../tests/player/findPlayers';
import { runApp } from '../../tests/runApp';
import { addServer } from '../../tests/servers/addServer';
import { signIn } from '../../tests/servers/signIn';
import { waitForHome } from '../../tests/servers/waitForHome';
import { createRestlessUser } from './createRestlessUser';
import { type Memory, measureMemory } from './measureMemory';
import { tellGrowth } from './tellGrowth';

/** So that each measurement finds the app in the same state, and whoever has to end has ended. */
const REST_MS = 2000;
const MEASUREMENTS = 20;

const minutes = Number(process.argv[2] ?? 60);
const library = await buildLibrary(findCacheFolder());
const server = await startSample({ library });
const app = runApp();
const browser = await launchBrowser();
const page = await browser.newPage({ viewport: { width: 1440, height: 900 } });
await page.goto(await app.address());
await addServer(page, server.address);
await signIn(page);
await waitForHome(page);

const user = createRestlessUser(page, server, library);
const hostId = app.process.pid!;
const memories: Memory[] = [];
console.log(`Plays, jumps and switches for ${minutes} minutes. Memory in MB:`);
for (let round = 1; round <= MEASUREMENTS; round++) {
  const end = Date.now() + (minutes * 60_000) / MEASUREMENTS;
  while (Date.now() < end) await user.act();
  await user.close();
  await setTimeout(REST_MS);
  const memory = await measureMemory(page, hostId);
  memories.push(memory);
  console.log(`${((minutes * round) / MEASUREMENTS).toFixed(1)} min`, memory);
}
console.log('Done:', user.done, 'Troubles:', user.troubles);

const players = findPlayers(hostId);
await browser.close();
await Promise.all([app.end(), server.stop()]);
await setTimeout(REST_MS);
const left = players.filter(isRunning).length;
const growth = tellGrowth(memories);
console.log(`${players.length} player at the end, ${left} left behind. ${growth.text}`);
process.exit(growth.isFlat && left === 0 && players.length === 1 ? 0 : 1);

function isRunning(id: number): boolean {
  try {
    return process.kill(id, 0);
  } catch {
    return false;
  }
}
