import { atom, type createStore } from 'jotai';
import { readThemeMode } from '../common/themeMode';
import { pickLocale } from '../l10n';
import type { ClientInfo } from './ClientInfo';
import { type Preferences, preferencesAtom } from './Preferences';
import { showTheme } from './showTheme';

type Device = Pick<ClientInfo, 'isTv' | 'isXrHeadset'>;

interface Kept {
  /** The preference that keeps it. */
  key: string;
  /** What the server calls it. The user's other devices take over the language, and the theme where none is chosen. */
  onServer?: string;
  /** The server hears of each change. The others go along with the next of these. */
  isSentAtOnce?: boolean;
}

interface Switch extends Kept {
  /** What holds while nothing is stored. */
  usual(device: Device): boolean;
}

interface Choice extends Kept {
  /** What is stored may be anything, or nothing yet. */
  read(stored: unknown): unknown;
}

/** Everything that the user can set on this device. A new one needs a line here, and a row in `features/settings/`. */
const SETTINGS = {
  forceDirectPlay: { key: 'forceDirectPlaySettingsKey', usual: () => false, onServer: 'forceDirectPlay' },
  hqPosters: { key: 'hgPostersKey', usual: device => device.isXrHeadset, onServer: 'hqPosters' },
  enableBackdrop: { key: 'enableBackdropSettingsKey', usual: () => true },
  /** The rows of the home page, as `readHomeSections` reads them. Absent: the usual ones. */
  homeSectionsOrder: { key: 'homeSectionsOrder', read: stored => (typeof stored === 'string' ? stored : undefined) },
  enableSkipIntro: { key: 'enableSkipIntroSettingsKey', usual: () => true, onServer: 'enableSkipIntroIntegration' },
  /** For servers whose plugin makes the small pictures of the time line. */
  enableJellyScrub: { key: 'enableJellyScrubPluginSettingsKey', usual: () => true, onServer: 'enableJellyScrubPlugin' },
  /** A narrow drawer that lies over the page and widens, made for a remote control, in place of drawer and search bar. */
  floatingDrawerEnabled: { key: 'settingsFloatingDrawerEnabled', usual: device => device.isTv || device.isXrHeadset },
  /** Where the next ones lie. Empty: with the app's own data. */
  downloadFolder: { key: 'downloadFolder', read: stored => (typeof stored === 'string' ? stored : '') },
  requireLoginToViewDownloads: { key: 'settingsRequireLoginToViewDownloads', usual: () => false },
  /** Whether the user was told what the app can do. */
  knowsFeatures: { key: 'keyOnboardedFirstLaunch1.10.0', usual: () => false },
  /** Whether the desktop shows the app's notices. Absent as long as nobody was asked. */
  systemNotices: { key: 'systemNotices', read: stored => (typeof stored === 'boolean' ? stored : undefined) },
  /** A number of `PAPERS`. */
  bookPaper: { key: 'bookReaderThemeId', read: stored => (typeof stored === 'number' ? stored : 1) },
  /** How much larger than usual a book's words are. */
  bookTextScale: { key: 'bookTextScale', read: stored => (typeof stored === 'number' ? stored : 1) },
  themeMode: { key: 'theme', read: readThemeMode, onServer: 'themeMode', isSentAtOnce: true },
  locale: { key: 'locale', read: pickLocale, onServer: 'locale', isSentAtOnce: true },
} as const satisfies Record<string, Switch | Choice>;

export type ClientSettings = {
  readonly [Name in keyof typeof SETTINGS]: (typeof SETTINGS)[Name] extends { read(stored: unknown): infer Value }
    ? Value
    : boolean;
};

const allSettings: [name: string, Switch | Choice][] = Object.entries(SETTINGS);

/** The preferences that the server keeps too, by the names that it has for them. */
export const sharedSettings = new Map(allSettings.flatMap(([, it]) => (it.onServer ? [[it.onServer, it]] : [])));

const storedAtom = atom(readStored({ read: () => undefined }, { isTv: false, isXrHeadset: false }));
/** What was chosen since the start and the disk doesn't have yet, or never gets. */
const chosenAtom = atom<Partial<ClientSettings>>({});

/** The user's choices on this device. A new one holds at once; one that the disk doesn't take lasts until the app ends. */
export const clientSettingsAtom = atom(
  (get): ClientSettings => ({ ...get(storedAtom), ...get(chosenAtom) }),
  async (get, set, choices: Partial<ClientSettings>) => {
    set(chosenAtom, others => ({ ...others, ...choices }));
    const preferences = await get(preferencesAtom);
    const keep = async (name: keyof ClientSettings) => {
      await preferences.store(SETTINGS[name].key, choices[name]);
      set(chosenAtom, ({ [name]: latest, ...others }) =>
        latest === undefined || latest === choices[name] ? others : { ...others, [name]: latest },
      );
    };
    const keeping = Object.keys(choices).map(name => keep(name as keyof ClientSettings));
    await Promise.allSettled(keeping); // the host tells of a full disk
  },
);

const themeModeAtom = atom(get => get(clientSettingsAtom).themeMode);

/** Shows the stored choices, and each change of them. */
export function followPreferences(
  store: ReturnType<typeof createStore>,
  preferences: Pick<Preferences, 'read' | 'onChange'>,
  device: Device,
): void {
  const readAll = () => {
    const [next, present] = [readStored(preferences, device), store.get(storedAtom)];
    const names = Object.keys(next) as (keyof ClientSettings)[];
    // Most preferences are no settings, and the whole app would be drawn anew for each.
    if (names.some(name => next[name] !== present[name])) store.set(storedAtom, next);
  };
  readAll();
  preferences.onChange(readAll);
  store.sub(themeModeAtom, () => showTheme(store.get(themeModeAtom)));
}

function readStored(preferences: Pick<Preferences, 'read'>, device: Device): ClientSettings {
  const values = allSettings.map(([name, setting]) => {
    const stored = preferences.read(setting.key);
    return [name, 'read' in setting ? setting.read(stored) : Boolean(stored ?? setting.usual(device))];
  });
  return Object.fromEntries(values);
}
