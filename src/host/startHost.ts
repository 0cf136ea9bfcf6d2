import { randomBytes } from 'node:crypto';
import { rmSync } from 'node:fs';
import type { RequestListener } from 'node:http';
import { join } from 'node:path';
import { text } from 'node:stream/consumers';
import { inspect } from 'node:util';
import { findDocumentsFolder } from '../storage/findDocumentsFolder';
import { openDatabase } from '../storage/openDatabase';
import { openPreferences } from '../storage/openPreferences';
import { openSecrets } from '../storage/openSecrets';
import { createCalls } from './calls';
import { connectPages } from './connectPages';
import { describeMachine } from './describeMachine';
import { openAppWindow } from './openAppWindow';
import { openDoor } from './openDoor';
import { openNotes } from './openNotes';
import type { StartArguments } from './readStartArguments';
import { writeRunningAddress } from './runningApp';
import type { DataFolder } from './takeDataFolder';

/** Opens the app's window, and beside it all that the page in it will ask for. */
export async function startHost(folder: DataFolder, { deviceKind = 'desktop', appLink }: StartArguments) {
  const told = new Set<string>();
  const pages = connectPages(report);
  const door = await openDoor(
    { requests: { show: answerSecondStart }, sockets: { calls: socket => pages.serve(socket, calls) } },
    Number(process.env.QUORVIN_PORT ?? 0),
  );
  const appWindow = openAppWindow(door, join(folder.path, 'browser'), { onClosedByUser: end, report });

  // The browser takes longest. What follows stands before the page can ask for it.
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.once(signal, end);
  const notes = openNotes(join(folder.path, 'notes.jsonl'));
  process.on('uncaughtException', error => {
    console.error(error);
    notes.add('crash', { isFatal: true, trace: inspect(error) });
  });
  const preferences = openPreferences(folder.path);
  const olderFolder = process.env.QUORVIN_DATA ? undefined : findDocumentsFolder();
  const database = openDatabase(folder.path, openSecrets(folder.path), olderFolder);
  const machine = describeMachine(deviceKind, takeDeviceId());
  const calls = createCalls({ machine, preferences, database, notes });

  writeRunningAddress(folder.path, door.address);
  for (const trouble of [folder.trouble, door.portTrouble, preferences.trouble?.message]) if (trouble) report(trouble);
  if (appLink) openAppLink(appLink);

  /** Tells the user about something that the app can go on without. */
  function report(trouble: string): void {
    if (told.has(trouble)) return;
    told.add(trouble);
    console.log(trouble);
    pages.tell(page => page.reportTrouble(trouble));
  }

  function openAppLink(link: string): void {
    pages.tell(page => page.openAppLink(link));
  }

  /** Made once for an installation. */
  function takeDeviceId(): string {
    const { deviceId = randomBytes(32).toString('hex') } = preferences.all();
    try {
      preferences.store('deviceId', deviceId);
    } catch (error) {
      report((error as Error).message); // then it holds for this session
    }
    return String(deviceId);
  }

  async function answerSecondStart(...[request, response]: Parameters<RequestListener>): Promise<void> {
    const link = await text(request);
    if (link) openAppLink(link);
    response.end(appWindow.show());
  }

  async function end(): Promise<void> {
    await appWindow.close();
    await database.close();
    if (folder.trouble) rmSync(folder.path, { recursive: true });
    process.exit();
  }
}
