import { ask } from '../../api/ask';
import type { ApiClient } from '../../api/http/createApiClient';
import { operations } from '../../api/jellyfin/operations';
import { takeTurns } from '../../common/takeTurns';
import { sharedSettings } from '../../core/clientSettings';
import type { Preferences } from '../../core/Preferences';

/** By then another device that had read them before this one wrote has written them too. */
const CHECK_AFTER_MS = 3000;

type Values = Record<string, string>;
/** What the server has got from here, and what it had until then. */
interface Sent {
  now: Partial<Values>;
  before: Partial<Values>;
}
interface Settings {
  CustomPrefs?: Values | null;
}

export interface SettingsShare {
  /** What the server has, or has not, without what was changed here meanwhile. */
  fetch(signal: AbortSignal): Promise<Partial<Values>>;
  /** Changes what nobody has chosen here, so that the server doesn't hear of it. */
  take(name: string, value: string | undefined): Promise<void>;
  /**
   * Sends what has changed here, and what was `chosen` for this user before they came. What can't be sent goes along with
   * the next change, or with the call below.
   */
  sendChanges(chosen?: readonly string[]): Promise<void>;
  /** Sends what couldn't be sent before, also before the last start. */
  sendRest(): Promise<void>;
}

/** Keeps the settings of one user on the server in step with those of this device. */
export function createSettingsShare(server: ApiClient, userId: string, preferences: Preferences): SettingsShare {
  let seen = readShared(preferences);
  const taken: Partial<Values> = {};
  const restKey = `_user_unsent_${userId}`;
  const unsent = new Set(String(preferences.read(restKey) ?? '').match(/\w+/g));
  const uncheckedKey = `_user_unchecked_${userId}`;
  /** Until it is known to have stayed there. The app may have ended before that. */
  let unchecked = preferences.readJson(uncheckedKey) as Sent | undefined;
  let checkTimer: ReturnType<typeof setTimeout> | undefined;
  const inOrder = takeTurns();

  return {
    async fetch(signal) {
      const [before, rest] = [readShared(preferences), new Set(unsent)];
      const { CustomPrefs } = await read(signal);
      const present = readShared(preferences);
      const isNews = (name: string) => present[name] === before[name] && !rest.has(name) && !isLost(name, CustomPrefs);
      const names = new Set([...sharedSettings.keys(), ...Object.keys(CustomPrefs ?? {})]);
      return Object.fromEntries([...names].filter(isNews).map(name => [name, CustomPrefs?.[name]]));
    },
    async take(name, value) {
      taken[name] = value;
      await preferences.store(sharedSettings.get(name)!.key, value).catch(() => {}); // the host tells of a full disk
    },
    async sendChanges(chosen = []) {
      const present = readShared(preferences);
      const isChange = (name: string) => present[name] !== seen[name] && present[name] !== taken[name];
      const changes = [...chosen, ...Object.keys(present).filter(isChange)];
      seen = present;
      for (const name of changes) {
        unsent.add(name);
        delete taken[name];
      }
      if (!changes.some(isSentAtOnce)) return;
      await keepRest();
      return inOrder(send);
    },
    async sendRest() {
      if ([...unsent].some(isSentAtOnce)) await inOrder(send);
      if (!checkTimer) await inOrder(repeatLost); // since the last start
    },
  };

  /** For the next start, which would else take the older ones from the server. */
  async function keepRest(): Promise<void> {
    await preferences.store(restKey, [...unsent].join(' ') || undefined).catch(() => {}); // as above
  }

  async function read(signal?: AbortSignal): Promise<Settings> {
    return (await ask(server, operations.getDisplayPreferences, { userId }, signal)) as Settings;
  }

  /** The rest goes back as it came: the server would forget whatever is left out. */
  async function send(): Promise<void> {
    const settings = await read();
    const present = readShared(preferences);
    const sent = Object.fromEntries([...unsent].map(name => [name, present[name]]));
    if (Object.entries(sent).some(([name, value]) => settings.CustomPrefs?.[name] !== value)) {
      const before = Object.fromEntries([...unsent].map(name => [name, settings.CustomPrefs?.[name]]));
      await keepUnchecked({ now: { ...unchecked?.now, ...sent }, before: { ...before, ...unchecked?.before } });
      const body = { ...settings, CustomPrefs: { ...settings.CustomPrefs, ...sent } };
      await ask(server, operations.updateDisplayPreferences, { userId, body });
      checkSoon();
    }
    // Another device may change them from now on.
    const latest = readShared(preferences);
    for (const name of Object.keys(sent)) if (latest[name] === sent[name]) unsent.delete(name);
    await keepRest();
  }

  async function keepUnchecked(sent?: Sent): Promise<void> {
    unchecked = sent;
    await preferences.store(uncheckedKey, sent && JSON.stringify(sent)).catch(() => {}); // as above
  }

  function checkSoon(): void {
    clearTimeout(checkTimer);
    checkTimer = setTimeout(() => {
      checkTimer = undefined;
      inOrder(repeatLost).catch(() => {}); // it is checked when the server is back
    }, CHECK_AFTER_MS);
  }

  async function repeatLost(): Promise<void> {
    if (!unchecked) return;
    const { CustomPrefs } = await read();
    const lost = Object.keys(unchecked.now).filter(name => isLost(name, CustomPrefs));
    await keepUnchecked();
    for (const name of lost) unsent.add(name);
    if (lost.length > 0) await send();
  }

  /** Each device writes all settings. What was changed here at the same moment as there has its earlier value again. */
  function isLost(name: string, onServer: Settings['CustomPrefs']): boolean {
    const { now, before } = unchecked ?? { now: {}, before: {} };
    return (
      now[name] !== before[name] && now[name] === readShared(preferences)[name] && onServer?.[name] === before[name]
    );
  }
}

const isSentAtOnce = (name: string) => sharedSettings.get(name)?.isSentAtOnce;

/** By the names that the server has for them. */
function readShared(preferences: Preferences): Values {
  const values = [...sharedSettings].map(([name, { key }]) => [name, preferences.read(key)]);
  return Object.fromEntries(
    values.filter(([, value]) => value !== undefined).map(([name, value]) => [name, String(value)]),
  );
}
