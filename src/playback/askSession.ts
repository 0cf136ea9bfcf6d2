import { ask } from '../api/ask';
import type { SessionInfoDto } from '../api/jellyfin/models';
import { operations } from '../api/jellyfin/operations';
import type { Account } from '../session/Account';
import type { QueueEntry } from './queue/QueueEntry';
import type { Stream } from './streams/findStream';

/** This device's own session at the server: how it sends the entry, and why so. Fails where there is none. */
export async function askSession(
  account: Account | undefined,
  entry: QueueEntry | undefined,
  stream: Stream | undefined,
): Promise<SessionInfoDto> {
  const sessions = account && (await ask(account.server, operations.getSessions, { deviceId: account.deviceId }));
  const own = sessions?.find(({ nowPlayingItem }) => nowPlayingItem?.id === entry?.id) ?? sessions?.[0];
  if (!own) throw new Error('The server knows no session of this device');
  if (!stream?.isTranscoded) return own;
  return { ...own, playState: { ...own.playState, playMethod: 'transcode' } }; // it says "direct" all the same
}
