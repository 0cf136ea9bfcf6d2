import { atom } from 'jotai';
import { takeTurns } from '../../common/takeTurns';
import { appLogger } from '../../core/appLogger';
import { clientInfoAtom } from '../../core/ClientInfo';
import { clientSettingsAtom } from '../../core/clientSettings';
import { store } from '../../core/host';
import { accountAtom } from '../../session/accountAtom';
import { onServerReachable } from '../../session/onServerReachable';
import { hearMessage } from './hearMessage';
import { openPushService, type PushChannel } from './openPushService';
import { registerDevice } from './registerDevice';

const wantsNoticesAtom = atom(get => get(clientSettingsAtom).systemNotices === true);
const channelAtom = atom<PushChannel>();

/** Absent where the user wants no notices, or nothing could bring them. */
export const pushTokenAtom = atom(get => get(channelAtom)?.token);

/** The backend knows this device for as long as there is one, and sends messages only to users who want notices. */
export function followPush(): void {
  const { backendAddress, pushAddress, isXrHeadset } = store.get(clientInfoAtom)!;
  if (!backendAddress || isXrHeadset) return;
  const service = pushAddress ? openPushService(pushAddress) : undefined;
  const inOrder = takeTurns(); // the backend keeps what comes last
  store.sub(accountAtom, begin);
  store.sub(wantsNoticesAtom, begin);
  onServerReachable(begin); // the machine may have slept, and the channel be dead
  begin();

  function begin(): void {
    store.get(channelAtom)?.end();
    const isWanted = store.get(accountAtom) && store.get(wantsNoticesAtom);
    store.set(channelAtom, isWanted ? service?.listen(hearMessage) : undefined);
    inOrder(register).catch(error => appLogger.warning('The backend does not know this device', error));
  }
}

async function register(): Promise<void> {
  if (store.get(accountAtom)) await registerDevice(store.get(pushTokenAtom));
}
