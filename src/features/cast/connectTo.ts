import { store } from '../../core/host';
import { REMOTE_DEFAULTS, remoteConfigAtom } from '../../core/remoteConfigAtom';
import type { Receiver } from '../../platform/Receivers';
import { openReceiver, type ReceiverConnection } from '../../playback/targets/receiver/openReceiver';
import { requireAccount } from '../../session/accountAtom';

/** With `runId` only as long as that run of the app goes on there. Fails with a `ReceiverEnd` as the message. */
export function connectTo({ address, port }: Receiver, runId?: string): Promise<ReceiverConnection> {
  const { googleCastAppId: appId } = store.get(remoteConfigAtom) ?? REMOTE_DEFAULTS;
  return openReceiver({ address, port, appId, runId, server: requireAccount().server.address });
}
