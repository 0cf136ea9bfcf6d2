import { atom } from 'jotai';

/** What holds until other values have been fetched. */
export const REMOTE_DEFAULTS = {
  /** The app that a Chromecast starts. */
  googleCastAppId: '603A9BE2',
  hoursBetweenUpdateRequests: 36,
};

/** Values that can change between two versions of the app. An XR headset has none. */
export const remoteConfigAtom = atom<typeof REMOTE_DEFAULTS>();
