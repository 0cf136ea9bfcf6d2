import { appLogger } from '../../core/appLogger';
import { store } from '../../core/host';
import { REMOTE_DEFAULTS, remoteConfigAtom } from '../../core/remoteConfigAtom';
import { texts } from '../../l10n';
import type { Receiver, ReceiverEnd } from '../../platform/Receivers';
import { noteCasting } from '../../playback/noteCasting';
import { currentEntryOf } from '../../playback/PlaybackState';
import { playback } from '../../playback/playback';
import { createReceiver } from '../../playback/targets/receiver/createReceiver';
import { openReceiver } from '../../playback/targets/receiver/openReceiver';
import { accountAtom, requireAccount } from '../../session/accountAtom';
import { showMessage } from '../../ui/controls/showMessage';
import { castReceiverAtom } from './castReceiverAtom';

/**
 * Has the receiver play what plays here, and all that is chosen from now on. It goes on here until the receiver is ready.
 * Fails with a `ReceiverEnd` as the message.
 */
export async function castTo(receiver: Receiver, givenUp: AbortSignal): Promise<void> {
  const { name, address, port } = receiver;
  const { googleCastAppId: appId } = store.get(remoteConfigAtom) ?? REMOTE_DEFAULTS;
  const connection = await openReceiver({ address, port, appId, server: requireAccount().server.address });
  if (givenUp.aborted) return connection.end();
  const create = createReceiver(connection, name, {
    readAccount: () => store.get(accountAtom),
    log: (message, error) => appLogger.warning(message, error),
    onLeave(reason) {
      if (store.get(castReceiverAtom) === receiver) store.set(castReceiverAtom, undefined);
      if (reason) tellEnd(name, reason);
    },
  });
  store.set(castReceiverAtom, receiver);
  noteCasting('googleCast');
  if (!currentEntryOf(store.get(playback.stateAtom))) showMessage(texts.connectedTo(name), { kind: 'success' });
  void handOver(create);
}

async function handOver(create: ReturnType<typeof createReceiver>): Promise<void> {
  try {
    if (!(await playback.playOn(create))) showMessage(texts.deviceRefuses, { kind: 'error' });
  } catch (error) {
    appLogger.warning('It stays here', error);
  }
}

const tellEnd = (name: string, reason: ReceiverEnd) =>
  reason === 'unreachable'
    ? showMessage(texts.deviceIsGone(name), { kind: 'error' })
    : showMessage(texts.castingWasEnded(name));
