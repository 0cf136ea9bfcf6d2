import { ask } from '../../api/ask';
import type { ApiClient } from '../../api/http/createApiClient';
import { statusOf } from '../../api/http/statusOf';
import { operations } from '../../api/jellyfin/operations';

const ASK_AGAIN_AFTER_MS = 5000;

/** How far a user has come who is to be signed in from another device. */
export type QuickConnectStep = 'asksForCode' | 'waits' | 'signsIn';

/**
 * Asks the server for a code, shows it, and waits until the user has approved it elsewhere. Asks again only once the
 * answer before has come. Gives the secret that then signs the user in.
 */
export async function waitForApproval(
  server: ApiClient,
  show: (step: QuickConnectStep, code?: string) => void,
  signal: AbortSignal,
): Promise<string> {
  show('asksForCode');
  const request = await ask(server, operations.initiateQuickConnect, {}, signal);
  const secret = request?.secret ?? '';
  show('waits', request?.code ?? '');
  for (let isApproved = false; !isApproved; ) {
    await new Promise(resolve => setTimeout(resolve, ASK_AGAIN_AFTER_MS));
    signal.throwIfAborted();
    const state = await ask(server, operations.getQuickConnectState, { secret }, signal).catch(error => {
      if (statusOf(error) > 0) throw error;
      return undefined; // out of reach for a moment: the code holds on, and the user may be typing it
    });
    isApproved = state?.authenticated ?? false;
  }
  signal.throwIfAborted();
  show('signsIn');
  return secret;
}
