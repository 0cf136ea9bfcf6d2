import { ask } from '../../api/ask';
import { operations } from '../../api/jellyfin/operations';
import type { Account } from '../../session/Account';
import type { Stream } from './findStream';

/** Tells the server that nobody reads the stream any more. */
export async function endEncoding(
  { server, deviceId }: Account,
  { isTranscoded, playSessionId }: Stream,
): Promise<void> {
  if (isTranscoded && playSessionId) await ask(server, operations.endEncoding, { deviceId, playSessionId });
}
