import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import { buildLibrary, findCacheFolder } from '../../sample/library';
import { startSample } from '../../sample/server/startSample';
import { openScreen } from '../../tests/openScreen';
import { findPlayers } from '../../tests/player/findPlayers';
import { runApp } from '../../tests/runApp';
import { seeWindow } from '../../tests/seeWindow';
import { addServer } from '../../tests/servers/addServer';
import { signIn } from '../../tests/servers/signIn';
import { waitForHome } from '../../tests/servers/waitForHome';
import { writeBrowser } from '../../tests/writeBrowser';
import { createRestlessUser } from './createRestlessUser';
import { holdPage } from './holdPage';
import { type Memory, measureMemory } from './measureMemory';
import { tellGrowth } from './tellGrowth';

/** So that each measurement finds the app in the same state, and whoever has to end has ended. */
const REST_MS = 2000;
const MEASUREMENTS = 20;

const minutes = Number(process.argv[2] ?? 60);
const library = await buildLibrary(findCacheFolder());
const server = await startSample({ library });
const screen = await openScreen();
const dataFolder = mkdtempSync(join(tmpdir(), 'quorvin-'));
const app = runApp({ dataFolder, env: { ...screen.env, QUORVIN_BROWSER: writeBrowser(dataFolder) } });
const page = await seeWindow(dataFolder);
await addServer(page, server.address);
await signIn(page);
await waitForHome(page);
await page.context().browser()!.close(); // only looks away

const hand = await holdPage(dataFolder);
const user = createRestlessUser(hand, server, library);
const hostId = app.process.pid!;
const memories: Memory[] = [];
console.log(`Plays, jumps and switches for ${minutes} minutes. Memory in MB:`);
for (let round = 1; round <= MEASUREMENTS; round++) {
  const end = Date.now() + (minutes * 60_000) / MEASUREMENTS;
  while (Date.now() < end) await user.act();
  await user.close();
  await setTimeout(REST_MS);
  const memory = await measureMemory(hand, hostId);
  memories.push(memory);
  console.log(`${((minutes * round) / MEASUREMENTS).toFixed(1)} min`, memory);
}
console.log('Done:', user.done, 'Troubles:', user.troubles);

const players = findPlayers(hostId);
await Promise.all([app.end(), server.stop(), screen.end()]);
await setTimeout(REST_MS);
rmSync(dataFolder, { recursive: true });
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
