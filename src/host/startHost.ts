import { join } from 'node:path';
import { openDoor } from './openDoor';
import type { StartArguments } from './readStartArguments';
import type { DataFolder } from './takeDataFolder';
import { openAppWindow } from './window/openAppWindow';

/** Opens the app's window. The browser takes longest, so all that its page will ask for is loaded beside it. */
export async function startHost(folder: DataFolder, startArguments: StartArguments): Promise<void> {
  const door = await openDoor(() => services, process.env.QUORVIN_PORT);
  const services = import('./startServices').then(({ startServices }) =>
    startServices({ folder, door, appWindow, startArguments }),
  );
  services.catch(error => {
    console.error(error);
    process.exit(1); // the open door would keep it running, and the folder from later starts
  });
  const appWindow = openAppWindow(door, join(folder.path, 'browser'), {
    isFullscreen: startArguments.deviceKind === 'tv', // a remote control can't make it larger
    onClosedByUser: async () => (await services).end(),
    report: async trouble => (await services).report(trouble),
  });
}
