import { texts } from '../../l10n';
import type { PreferenceValue } from '../../platform/Preferences';
import type { SendRequest } from '../../platform/Requests';
import { confirm } from '../../ui/controls/confirm';

const LAST_REQUEST = 'timeUpdateRequested';
const HOUR_MS = 3_600_000;
const TIMEOUTS = { connectTimeoutMs: 5000, readTimeoutMs: 5000 };

interface Surroundings {
  /** Where the app's maker tells `{ "version": "1.2.3", "link": "https://…" }`. Without it nobody is asked. */
  address: string | undefined;
  appVersion: string;
  hoursBetweenRequests: number;
  preferences: {
    read(key: string): PreferenceValue | undefined;
    store(key: string, value: PreferenceValue): Promise<void>;
  };
  sendRequest: SendRequest;
  isWanted(): boolean;
  open(link: string): void;
}

/** Tells of a newer version, and then not again for a while. */
export async function offerUpdate(surroundings: Surroundings): Promise<void> {
  const { address, appVersion, hoursBetweenRequests, preferences, sendRequest, isWanted, open } = surroundings;
  if (!address) return;
  const last = preferences.read(LAST_REQUEST);
  if (typeof last !== 'number') return preferences.store(LAST_REQUEST, Date.now()); // a new user has the newest
  if (Date.now() - last < hoursBetweenRequests * HOUR_MS) return;

  const answer = await sendRequest({ method: 'GET', url: address, ...TIMEOUTS });
  const { version, link } = (await answer.json()) as Partial<Record<string, string>>;
  const isPage = link !== undefined && /^https?:\/\//.test(link);
  if (!answer.ok || !version || !isPage || !isNewer(version, appVersion) || !isWanted()) return;
  const wantsIt = await confirm({
    title: texts.updateAvailable,
    message: texts.newVersionIsAvailable,
    confirmText: texts.update,
    cancelText: texts.maybeLater,
  });
  if (wantsIt) open(link);
  else await preferences.store(LAST_REQUEST, Date.now());
}

/** Compares number by number. One that is missing counts as 0. */
export function isNewer(version: string, than: string): boolean {
  const [a, b] = [version, than].map(text => text.split('.').map(part => Number.parseInt(part, 10) || 0)) as [
    number[],
    number[],
  ];
  const place = Array.from({ length: Math.max(a.length, b.length) }).findIndex((_, i) => (a[i] ?? 0) !== (b[i] ?? 0));
  return place >= 0 && (a[place] ?? 0) > (b[place] ?? 0);
}
