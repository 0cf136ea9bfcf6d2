import { store } from '../core/host';
import { serverStateAtom } from './session';

/** Tells each time that the current server answers again. Gives the way to stop. */
export const onServerReachable = (listener: () => void) =>
  store.sub(serverStateAtom, () => store.get(serverStateAtom) === 'reachable' && listener());
