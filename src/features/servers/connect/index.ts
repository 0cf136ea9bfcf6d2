import { host, store } from '../../../app/host';
import { sendRequest } from '../../../app/sendRequest';
import { clientInfoAtom } from '../../../ui/common/ClientInfo';
import { mediaServerAtom } from '../session';
import { createConnector } from './createConnector';
import { createProbe } from './createProbe';
import { createServerSearch } from './createServerSearch';
import { createWatch } from './createWatch';

/** @public */
export { reachabilityAtom } from '../../../app/session';
/** @public */
export { ConnectTrouble } from './ConnectTrouble';
/** @public */
export type { FoundServer } from './createProbe';

const probe = createProbe({ sendRequest, readClientInfo: () => store.get(clientInfoAtom)! });

/** @public */
export const connectTo = createConnector({ probe, isOnline: () => navigator.onLine });
/** @public */
export const searchServers = createServerSearch({ host, store, probe });
/** @public */
export const { startWatch, checkServer } = createWatch({ store, mediaServerAtom, probe, onReached() {} });
