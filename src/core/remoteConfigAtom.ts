import { atom } from 'jotai';

/** What holds until other values have been fetched. */
export const REMOTE_DEFAULTS = {
  /** The app that a Chromecast starts. */
  googleCastAppId: '603A9BE2',
  hoursBetweenUpdateRequests: 36,
};

export type RemoteConfig = typeof REMOTE_DEFAULTS;

/** Values that can change between two versions of the app. An XR headset has none. */
export const remoteConfigAtom = atom<RemoteConfig>();

/** Those of the kind that the app expects, and what is usual for the others. */
export function readRemoteConfig(read: (name: string) => unknown): RemoteConfig {
  const values = Object.entries(REMOTE_DEFAULTS).map(([name, usual]) => {
    const value = read(name);
    return [name, typeof value === typeof usual ? value : usual];
  });
  return Object.fromEntries(values);
}

/** Where a fetched value lies until the next one comes. */
export const keyOfRemoteValue = (name: string): string => `remoteConfig.${name}`;
