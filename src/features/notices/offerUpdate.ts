import { texts } from '../../l10n';
import type { PreferenceValue } from '../../platform/Preferences';
import type { SendRequest } from '../../platform/Requests';
import { confirm } from '../../ui/controls/confirm';
import type { AskInGoodMoment } from './askInGoodMoment';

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
  ask: AskInGoodMoment;
  open(link: string): void;
}

/** Tells of a newer version, and then not again for a while. */
export async function offerUpdate(surroundings: Surroundings): Promise<void> {
  const { address, appVersion, hoursBetweenRequests, preferences, sendRequest, ask, open } = surroundings;
  if (!address) return;
  const last = preferences.read(LAST_REQUEST);
  if (typeof last !== 'number') return preferences.store(LAST_REQUEST, Date.now()); // a new user has the newest
  if (Date.now() - last < hoursBetweenRequests * HOUR_MS) return;

  const answer = await sendRequest({ method: 'GET', url: address, ...TIMEOUTS });
  const { version, link } = (await answer.json()) as Partial<Record<string, string>>;
  if (!answer.ok || !version || !link || !/^https?:\/\//.test(link)) throw new Error(`No version at ${address}`);
  const question = {
    title: texts.updateAvailable,
    message: texts.newVersionIsAvailable,
    confirmText: texts.update,
    cancelText: texts.maybeLater,
  };
  const wantsIt = isNewer(version, appVersion) && (await ask(() => confirm(question)));
  if (wantsIt === undefined) return; // another time
  await preferences.store(LAST_REQUEST, Date.now());
  if (wantsIt) open(link);
}

/** Compares number by number. One that is missing counts as 0. */
export function isNewer(version: string, than: string): boolean {
  const [a, b] = [readNumbers(version), readNumbers(than)];
  const place = a.findIndex((number, i) => number !== b[i]);
  return place >= 0 && a[place]! > b[place]!;
}

/** The first three, whatever stands around them, such as in "1.10.2 (build 57)". */
function readNumbers(version: string): number[] {
  const numbers = /\d+(\.\d+)?(\.\d+)?/.exec(version)?.[0].split('.') ?? [];
  return [0, 1, 2].map(i => Number(numbers[i] ?? 0));
}
