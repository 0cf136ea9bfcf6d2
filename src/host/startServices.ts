import { mkdirSync, statSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { join } from 'node:path';
import { text } from 'node:stream/consumers';
import { inspect } from 'node:util';
import { CURRENT_SERVER } from '../common/CURRENT_SERVER';
import { hideSecrets } from '../common/hideSecrets';
import { makeToken } from '../common/makeToken';
import { readThemeMode } from '../common/themeMode';
import { describeHostTrouble } from '../l10n/describeHostTrouble';
import { en } from '../l10n/en';
import type { HostTrouble } from '../platform/HostTrouble';
import { findDocumentsFolder } from '../storage/findDocumentsFolder';
import { keepAccounts } from '../storage/keepAccounts';
import { openDatabase } from '../storage/openDatabase';
import { openPreferences } from '../storage/openPreferences';
import { openSecrets } from '../storage/openSecrets';
import { rememberAccounts } from '../storage/rememberAccounts';
import { StorageTrouble } from '../storage/StorageTrouble';
import { openBooks } from './books/openBooks';
import { serveBooks } from './books/serveBooks';
import { connectPages } from './connectPages';
import { createCalls } from './createCalls';
import { createHouse } from './createHouse';
import { describeMachine } from './describeMachine';
import { keepFolders } from './downloads/keepFolders';
import { keepOlderDownloads } from './downloads/keepOlderDownloads';
import { openDownloads } from './downloads/openDownloads';
import { askServer } from './http/askServer';
import { carrySocket } from './http/carrySocket';
import { createFarewells } from './http/createFarewells';
import { guardTokens } from './http/guardTokens';
import { noteServers } from './http/noteServers';
import { reachServers } from './http/reachServers';
import { serveRequests } from './http/serveRequests';
import { findIcon } from './notices/findIcon';
import { openNotices } from './notices/openNotices';
import type { Door, House } from './openDoor';
import { openNotes } from './openNotes';
import { servePictures } from './pictures/servePictures';
import { signInForPictures } from './pictures/signInForPictures';
import { createRelay } from './player/createRelay';
import type { StartArguments } from './readStartArguments';
import { carryReceiver } from './receivers/carryReceiver';
import { registerLinks } from './registerLinks';
import { writeRunningAddress } from './runningApp';
import type { DataFolder } from './takeDataFolder';
import type { AppWindow } from './window/openAppWindow';

interface Start {
  folder: DataFolder;
  door: Door;
  appWindow: AppWindow;
  startArguments: StartArguments;
}

interface Services extends House {
  /** Tells the user about something that the app can go on without. */
  report(trouble: HostTrouble): void;
  /** Ends the app in order. */
  end(): Promise<void>;
}

/** Absent where the app's folder was moved or deleted meanwhile. */
const readBuildTime = () => statSync(import.meta.filename, { throwIfNoEntry: false })?.mtimeMs;

/** All that the page stands on. */
export function startServices({ folder, door, appWindow, startArguments }: Start): Services {
  const builtAtMs = readBuildTime();
  let ending: Promise<void> | undefined;
  const notes = openNotes(join(folder.path, 'notes.jsonl'));
  // Each word would be a crash once the terminal is closed, and so would be the word about that.
  for (const terminal of [process.stdout, process.stderr]) terminal.on('error', () => {});
  process.on('uncaughtException', error => {
    const trace = hideSecrets(inspect(error));
    console.error(trace);
    notes.add('crash', { isFatal: true, trace });
  });
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.once(signal, end);

  const preferences = openPreferences(folder.path);
  const olderFolder = process.env.QUORVIN_DATA ? undefined : findDocumentsFolder();
  const database = openDatabase(folder.path, openSecrets(folder.path), { olderFolder, tell: reportStorageTrouble });
  const { deviceId = makeToken() } = preferences.all(); // made once for an installation
  const machine = describeMachine(startArguments.deviceKind ?? 'desktop', String(deviceId));
  const pageOrigin = new URL(door.address).origin;
  const { calls: accounts, findServer } = noteServers(rememberAccounts(keepAccounts(database), reportStorageTrouble));
  const { ask, approach } = guardTokens(askServer, findServer);
  const relay = createRelay(door.address, ask);
  const downloadFolder = join(folder.path, 'downloads');
  const downloads = openDownloads({
    folders: keepFolders(downloadFolder, preferences),
    older: keepOlderDownloads(database),
    ask,
    tell: (changes, deletedIds) => pages.tell(page => page.changeDownloads(changes, deletedIds)),
    report: reportStorageTrouble,
  });
  const cacheFolder = join(folder.path, 'cache');
  const books = openBooks({
    folder: join(cacheFolder, 'books'),
    placeFolder: join(folder.path, 'bookPlaces'),
    ask,
    downloads: downloads.calls,
    tellProgress: (key, progress) => void pages.tell(page => page.bringBook(key, progress)).catch(() => {}),
  });
  const askServers = reachServers(cacheFolder, ask);
  const pictures = signInForPictures(askServers);
  const notices = openNotices({
    icon: findIcon(),
    onPressed(id) {
      appWindow.show();
      void pages.tell(page => page.pressNotice(id)).catch(() => {});
    },
  });
  meetServer().catch(() => {});

  const storageTroublesTold = new Set<string>();
  const fileCalls = { ...downloads.calls, ...books.calls, ...pictures.calls };
  const services = {
    machine,
    preferences,
    database,
    accounts,
    fileCalls,
    notes,
    notices: notices.calls,
    relay,
    pageOrigin,
    appWindow,
  };
  const pages = connectPages((page, windows) => createCalls(services, page, windows), reportStorageTrouble);
  for (const trouble of [folder.trouble, door.portTrouble, preferences.trouble]) if (trouble) report(trouble);
  try {
    writeRunningAddress(folder.path, door.address);
    preferences.store('deviceId', deviceId);
    mkdirSync(downloadFolder, { recursive: true });
  } catch (error) {
    reportStorageTrouble(error); // the app can start without all of these
  }
  openWanted(startArguments);
  registerLinks();

  const farewells = createFarewells(askServers);
  const house = createHouse({
    readTheme: () => readThemeMode(preferences.all().theme),
    requests: {
      show: answerSecondStart,
      pictures: servePictures(join(cacheFolder, 'pictures'), pictures.ask),
      relay: relay.answer,
      books: serveBooks(`${door.address}books/`, books.find),
    },
    sockets: {
      calls: (socket, query) => pages.serve(socket, Number(query.get('window'))),
      requests: socket => serveRequests(socket, askServers, farewells),
      sockets: socket => carrySocket(socket, approach),
      receivers: carryReceiver,
    },
  });
  return { ...house, report, end };

  /**
   * Opens the database and the key ring while the browser starts, and looks who is at the server's address. The page does
   * it again, and hears of a trouble.
   */
  async function meetServer(): Promise<void> {
    const { servers } = await accounts.loadAccounts();
    const server = servers[Number(preferences.all()[CURRENT_SERVER] ?? 0)];
    if (server) await approach(`${server.publicAddress}/`);
  }

  function report({ kind, about }: HostTrouble): void {
    console.log(describeHostTrouble(en, { kind, about }));
    pages.tell(page => page.reportTrouble({ kind, about }));
  }

  function reportStorageTrouble(error: unknown): void {
    if (!(error instanceof StorageTrouble) || storageTroublesTold.has(error.kind)) return;
    storageTroublesTold.add(error.kind); // a full disk would fail every call from now on
    report(error);
  }

  function openWanted({ appLink, window }: StartArguments): void {
    if (appLink) pages.tell(page => page.openAppLink(appLink));
    if (window) pages.tell(page => page.openWindow(window));
  }

  async function answerSecondStart(request: IncomingMessage, response: ServerResponse): Promise<void> {
    if (ending || readBuildTime() !== builtAtMs) {
      response.writeHead(503).end(); // the app ends, or was built anew: the start that asks takes over
      return end();
    }
    openWanted(JSON.parse((await text(request)) || '{}'));
    response.end(appWindow.show());
  }

  function end(): Promise<void> {
    ending ??= endInOrder();
    return ending;
  }

  async function endInOrder(): Promise<void> {
    try {
      await appWindow.close();
      await Promise.all([farewells.sendAll(), downloads.end(), notices.end()]);
      await database.close();
    } finally {
      process.exit();
    }
  }
}
