import { store } from '../core/host';
import { returnsAtom } from './session';

/** Tells each time that the current server answers again. Gives the way to stop. */
export const onServerReachable = (listener: () => void) => store.sub(returnsAtom, listener);
