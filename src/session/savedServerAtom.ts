import { atom } from 'jotai';
import { mediaServerAtom, savedServersAtom } from './accounts';

/** What is saved of the server in use. */
export const savedServerAtom = atom(get => {
  const address = get(mediaServerAtom)?.address;
  return get(savedServersAtom).find(({ publicAddress }) => publicAddress === address);
});
