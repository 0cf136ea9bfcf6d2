import { appLogger } from '../../core/appLogger';
import { clientInfoAtom } from '../../core/ClientInfo';
import { host, metServerAtom, store } from '../../core/host';
import { sendRequest } from '../../core/sendRequest';
import { accountAtom } from '../accountAtom';
import { mediaServerAtom, renewServer } from '../accounts';
import { savedServerAtom } from '../savedServerAtom';
import { takenAddressAtom } from '../session';
import { createConnector } from './createConnector';
import { createProbe, type ProbeAddress } from './createProbe';
import { createServerSearch } from './createServerSearch';
import { createWatch } from './createWatch';
import { tellCapabilities } from './tellCapabilities';

export { ConnectTrouble } from './ConnectTrouble';
export type { FoundServer } from './createProbe';

const probe = createProbe({ sendRequest, readClientInfo: () => store.get(clientInfoAtom)! });

/** As long as somebody is signed in, another server at the address of theirs is none. */
const probeOwn: ProbeAddress = async (address, signal) => {
  const answer = await probe(address, signal);
  const { reference = answer.server?.id } = store.get(savedServerAtom) ?? {};
  const isOther = answer.server && answer.server.id !== reference && store.get(accountAtom) !== undefined;
  if (!signal.aborted) store.set(takenAddressAtom, isOther ? address : undefined);
  return isOther ? { trouble: 'isUnreachable' } : answer;
};

export const connectTo = createConnector({ probe, isOnline: () => navigator.onLine });
export const searchServers = createServerSearch({ host, store, metServerAtom, probe });
export const { startWatch, checkServer } = createWatch({
  store,
  mediaServerAtom,
  probe: probeOwn,
  /** Runs beside the pages, which wait for none of it. */
  onReached(server, { address: answeredAt, info }, signal) {
    const logFailure = (error: unknown) => signal.aborted || appLogger.warning('The server was not told all', error);
    renewServer({ address: server.address, info }, answeredAt).catch(logFailure);
    const hearsWhoAsks = answeredAt === server.address;
    if (hearsWhoAsks && store.get(accountAtom)) tellCapabilities(server, signal).catch(logFailure);
  },
});
