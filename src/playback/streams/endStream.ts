import { ask } from '../../api/ask';
import { operations } from '../../api/jellyfin/operations';
import type { Account } from '../../session/Account';
import type { Stream } from './findStream';

/** Tells the server that nobody reads the stream any more. Else it goes on converting, and a channel keeps its tuner. */
export async function endStream(
  { server, deviceId }: Account,
  { isTranscoded, playSessionId, source }: Stream,
  signal?: AbortSignal,
): Promise<void> {
  const { liveStreamId } = source ?? {};
  await Promise.all([
    isTranscoded && playSessionId && ask(server, operations.endEncoding, { deviceId, playSessionId }, signal),
    liveStreamId && ask(server, operations.closeLiveStream, { liveStreamId }, signal),
  ]);
}
