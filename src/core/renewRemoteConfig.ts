import { store } from './host';
import { MAKER } from './MAKER';
import { preferencesAtom } from './Preferences';
import { keyOfRemoteValue, readRemoteConfig, remoteConfigAtom } from './remoteConfigAtom';
import { sendRequest } from './sendRequest';

const FETCHED_AT = 'remoteConfigFetchedAt';
const HOUR_MS = 3_600_000;
const TIMEOUTS = { connectTimeoutMs: 30_000, readTimeoutMs: 30_000 };

/** Asks the app's maker for newer values, at most once an hour. */
export async function renewRemoteConfig(address = MAKER.configurationAddress, send = sendRequest): Promise<void> {
  if (!address || !store.get(remoteConfigAtom)) return;
  const preferences = await store.get(preferencesAtom);
  if (Date.now() - Number(preferences.read(FETCHED_AT) ?? 0) < HOUR_MS) return;
  const answer = await send({ method: 'GET', url: address, ...TIMEOUTS });
  if (!answer.ok) throw new Error(`No values at ${address}`);
  const found = Object(await answer.json());
  const config = readRemoteConfig(name => found[name]);
  store.set(remoteConfigAtom, config);
  const values = Object.entries(config).map(([name, value]) => [keyOfRemoteValue(name), value] as const);
  await Promise.all(
    [...values, [FETCHED_AT, Date.now()] as const].map(([key, value]) => preferences.store(key, value)),
  );
}
