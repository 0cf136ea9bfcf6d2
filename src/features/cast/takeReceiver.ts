import { appLogger } from '../../core/appLogger';
import { store } from '../../core/host';
import { texts } from '../../l10n';
import type { Receiver, ReceiverEnd } from '../../platform/Receivers';
import { bitrateLimit } from '../../playback/playback';
import type { CreateTarget } from '../../playback/targets/PlaybackTarget';
import { createReceiver } from '../../playback/targets/receiver/createReceiver';
import type { ReceiverConnection } from '../../playback/targets/receiver/openReceiver';
import { accountAtom } from '../../session/accountAtom';
import { showMessage } from '../../ui/controls/showMessage';
import { castReceiverAtom } from './castReceiverAtom';
import { keepCast } from './keptCast';

/** From now on the app casts, until the receiver is left. `isPlaying` where it plays something of ours already. */
export function takeReceiver(receiver: Receiver, connection: ReceiverConnection, isPlaying = false): CreateTarget {
  const forget = keepCast(receiver, connection.runId);
  store.set(castReceiverAtom, receiver);
  return createReceiver(connection, receiver.name, {
    isPlaying,
    readAccount: () => store.get(accountAtom),
    readBitrateLimit: bitrateLimit.read,
    log: (message, error) => appLogger.warning(message, error),
    onLeave(reason) {
      forget();
      if (store.get(castReceiverAtom) === receiver) store.set(castReceiverAtom, undefined);
      if (reason) tellEnd(receiver.name, reason);
    },
  });
}

const ENDS: Record<ReceiverEnd, (name: string) => string> = {
  unreachable: name => texts.deviceIsGone(name),
  refused: name => texts.couldNotPlayOnDevice(name),
  taken: name => texts.castingWasEnded(name),
};

const tellEnd = (name: string, reason: ReceiverEnd) =>
  showMessage(ENDS[reason](name), { kind: reason === 'taken' ? 'info' : 'error' });
