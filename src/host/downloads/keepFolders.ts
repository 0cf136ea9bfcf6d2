import { existsSync } from 'node:fs';
import { homedir } from 'node:os';
import { resolve } from 'node:path';
import type { Preferences } from '../../storage/openPreferences';

/** Each must exist: else files meant for a disk that isn't connected would fill another one. */
export interface DownloadFolders {
  /** For the next ones. */
  readCurrent(): string;
  /** Where that would be. */
  find(wanted: string): string;
  /** All that may hold some. */
  readAll(): string[];
  /** It holds one from now on. */
  add(folder: string): void;
}

/** The folder that the user has chosen, and those from before: what lies there stays there. */
export function keepFolders(ownFolder: string, preferences: Preferences): DownloadFolders {
  const readKnown = (): string[] => {
    const { downloadFolders } = preferences.all();
    return downloadFolders ? String(downloadFolders).split('\n') : [];
  };
  const folders = {
    readCurrent: () => folders.find(String(preferences.all().downloadFolder ?? '')),
    find: (wanted: string) => (wanted ? resolve(homedir(), wanted.replace(/^~(?=\/|$)/, '.')) : ownFolder),
    readAll(): string[] {
      const all = new Set([ownFolder, ...readKnown(), folders.readCurrent()]);
      return [...all].filter(folder => folder !== ownFolder || existsSync(folder)); // a full disk has not taken it
    },
    add(folder: string): void {
      const known = readKnown();
      if (folder !== ownFolder && !known.includes(folder))
        preferences.store('downloadFolders', [...known, folder].join('\n'));
    },
  };
  return folders;
}
