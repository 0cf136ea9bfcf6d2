import { appLogger } from '../../core/appLogger';
import { store } from '../../core/host';
import { texts } from '../../l10n';
import type { Receiver } from '../../platform/Receivers';
import { noteCasting } from '../../playback/noteCasting';
import { currentEntryOf } from '../../playback/PlaybackState';
import { playback } from '../../playback/playback';
import type { CreateTarget } from '../../playback/targets/PlaybackTarget';
import { showMessage } from '../../ui/controls/showMessage';
import { connectTo } from './connectTo';
import { takeReceiver } from './takeReceiver';

/**
 * Has the receiver play what plays here, and all that is chosen from now on. It goes on here until the receiver is ready.
 * Fails with a `ReceiverEnd` as the message.
 */
export async function castTo(receiver: Receiver, givenUp: AbortSignal): Promise<void> {
  const connection = await connectTo(receiver);
  if (givenUp.aborted) return connection.end();
  const create = takeReceiver(receiver, connection);
  noteCasting('googleCast');
  if (!currentEntryOf(store.get(playback.stateAtom)))
    showMessage(texts.connectedTo(receiver.name), { kind: 'success' });
  void handOver(create, receiver.name);
}

async function handOver(create: CreateTarget, name: string): Promise<void> {
  try {
    if (!(await playback.playOn(create))) showMessage(texts.couldNotPlayOnDevice(name), { kind: 'error' });
  } catch (error) {
    appLogger.warning('It stays here', error);
  }
}
