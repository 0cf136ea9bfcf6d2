import { store } from '../../core/host';
import { currentEntryOf, type PlaybackState, STOPPED } from '../../playback/PlaybackState';
import { playback } from '../../playback/playback';
import { findItems } from '../../playback/queue/findItems';
import { createItemEntry } from '../../playback/queue/QueueEntry';
import type { ReceiverConnection } from '../../playback/targets/receiver/openReceiver';
import { requireAccount } from '../../session/accountAtom';
import { connectTo } from './connectTo';
import type { KeptCast } from './keptCast';
import { takeReceiver } from './takeReceiver';

/** Finds back to a receiver and to what it plays. Fails where it has gone, or plays something else by now. */
export async function joinCast(kept: KeptCast): Promise<void> {
  const connection = await connectTo(kept.receiver, kept.runId);
  try {
    const playing = await findPlaying(connection, kept);
    if (currentEntryOf(store.get(playback.stateAtom))) throw new Error('Something has begun here');
    await playback.playOn(takeReceiver(kept.receiver, connection, playing !== undefined));
    if (playing) await playback.takeOver({ state: playing.state, positionMs: playing.seconds * 1000 });
  } catch (error) {
    connection.end();
    throw error;
  }
}

/** Nothing while the receiver rests. */
async function findPlaying(
  connection: ReceiverConnection,
  { entries, choices }: KeptCast,
): Promise<{ state: PlaybackState; seconds: number } | undefined> {
  const { status } = await connection.order('GET_STATUS');
  if (!status || status.idleReason) return undefined;
  const account = requireAccount();
  const items = await findItems(
    account,
    entries.map(({ id }) => id),
  );
  const queue = entries.flatMap((entry, index) => {
    const item = items[index];
    return item ? { ...createItemEntry(item, account.server), ...entry } : [];
  });
  const currentItemIndex = queue.findIndex(({ key }) => key === status.entryKey);
  if (currentItemIndex < 0) throw new Error('It plays something else');
  const isPaused = status.playerState === 'paused';
  return {
    state: { ...STOPPED, ...choices, queue, currentItemIndex, isAside: true, status: isPaused ? 'Paused' : 'Playing' },
    seconds: status.currentTime ?? 0,
  };
}
