import type { ApiClient, ApiRequest } from '../../../api/http/createApiClient';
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
  /** What the server has, also when an earlier answer must do. */
  fetch(signal: AbortSignal): Promise<Values>;
  /** Sends what has changed here. What can't be sent goes along with the next change. */
  sendChanges(): Promise<void>;
}

/** Keeps the settings of one user on the server in step with those of this device. */
export function createSettingsShare(server: ApiClient, userId: string, preferences: Preferences): SettingsShare {
  const request: Pick<ApiRequest, 'path' | 'pathValues' | 'query'> = {
    path: '/DisplayPreferences/{displayPreferencesId}',
    pathValues: { displayPreferencesId: 'clientSettings' },
    query: { userId, client: 'Quorvin' },
  };
  let seen = readShared(preferences);
  let onServer: Values = {};
  let unsent: Values = {};
  let lastSending: Promise<unknown> = Promise.resolve();

  return {
    async fetch(signal) {
      const { data } = await server.send({ ...request, method: 'GET' }, signal);
      onServer = (data as Settings).CustomPrefs ?? {};
      return onServer;
    },
    async sendChanges() {
      const present = readShared(preferences);
      const changes = Object.entries(present).filter(([name, value]) => ![seen[name], onServer[name]].includes(value));
      seen = present;
      unsent = { ...unsent, ...Object.fromEntries(changes) };
      if (!changes.some(([name]) => SENT_AT_ONCE.includes(name))) return;
      const sending = lastSending.then(send);
      lastSending = sending.catch(() => {}); // whoever asked for it is told
      return sending;
    },
  };

  /** The rest goes back as it came: the server would forget whatever is left out. */
  async function send(): Promise<void> {
    const sent = unsent;
    const { data } = await server.send({ ...request, method: 'GET', extra: { mustBeNew: true } });
    const settings = data as Settings;
    await server.send({
      ...request,
      method: 'POST',
      body: { ...settings, CustomPrefs: { ...settings.CustomPrefs, ...sent } },
    });
    unsent = Object.fromEntries(Object.entries(unsent).filter(([name, value]) => value !== sent[name]));
  }
}

function readShared(preferences: Preferences): Values {
  const values = Object.entries(SHARED).map(([key, name]) => [name, preferences.read(key)]);
  return Object.fromEntries(
    values.filter(([, value]) => value !== undefined).map(([name, value]) => [name, String(value)]),
  );
}
