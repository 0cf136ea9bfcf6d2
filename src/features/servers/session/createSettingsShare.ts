import type { ApiClient } from '../../../api/http/createApiClient';
import { ask, operations } from '../../../api/jellyfin/operations';
import type { Preferences } from '../../../ui/common/Preferences';

/** What the server keeps for all devices of a user, by the preference that holds it here. */
const SHARED = {
  theme: 'themeMode',
  locale: 'locale',
  hgPostersKey: 'hqPosters',
  forceDirectPlaySettingsKey: 'forceDirectPlay',
  enableSkipIntroSettingsKey: 'enableSkipIntroIntegration',
  enableJellyScrubPluginSettingsKey: 'enableJellyScrubPlugin',
};
/** The others go along with the next change of these. */
const SENT_AT_ONCE = ['themeMode', 'locale'];

type Values = Record<string, string>;
interface Settings {
  CustomPrefs?: Values | null;
}

export interface SettingsShare {
  /** What the server has, without what was changed here meanwhile. */
  fetch(signal: AbortSignal): Promise<Values>;
  /** Sends what has changed here. What can't be sent goes along with the next change. */
  sendChanges(): Promise<void>;
}

/** Keeps the settings of one user on the server in step with those of this device. */
export function createSettingsShare(server: ApiClient, userId: string, preferences: Preferences): SettingsShare {
  let seen = readShared(preferences);
  const changed = new Set<string>();
  let lastSending: Promise<unknown> = Promise.resolve();

  return {
    async fetch(signal) {
      const { CustomPrefs } = await read(signal);
      return Object.fromEntries(Object.entries(CustomPrefs ?? {}).filter(([name]) => !changed.has(name)));
    },
    async sendChanges() {
      const present = readShared(preferences);
      const changes = Object.keys(present).filter(name => present[name] !== seen[name]);
      seen = present;
      for (const name of changes) changed.add(name);
      if (!changes.some(name => SENT_AT_ONCE.includes(name))) return;
      const sending = lastSending.then(send);
      lastSending = sending.catch(() => {}); // whoever asked for it is told
      return sending;
    },
  };

  async function read(signal?: AbortSignal): Promise<Settings> {
    return (await ask(server, operations.getDisplayPreferences, { userId }, signal)) as Settings;
  }

  /** The rest goes back as it came: the server would forget whatever is left out. */
  async function send(): Promise<void> {
    const settings = await read();
    const present = readShared(preferences);
    const wanted = [...changed].map(name => [name, present[name]]);
    if (wanted.every(([name, value]) => settings.CustomPrefs?.[name!] === value)) return;
    const body = { ...settings, CustomPrefs: { ...settings.CustomPrefs, ...Object.fromEntries(wanted) } };
    await ask(server, operations.updateDisplayPreferences, { userId, body });
  }
}

function readShared(preferences: Preferences): Values {
  const values = Object.entries(SHARED).map(([key, name]) => [name, preferences.read(key)]);
  return Object.fromEntries(
    values.filter(([, value]) => value !== undefined).map(([name, value]) => [name, String(value)]),
  );
}
