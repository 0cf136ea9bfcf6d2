import { appLogger } from '../../core/appLogger';
import { store } from '../../core/host';
import { accountAtom } from '../../session/accountAtom';
import { castReceiverAtom } from './castReceiverAtom';
import { forgetCast, readCast } from './keptCast';

/** What a receiver plays since before this page can be steered again. */
export async function resumeCasting(): Promise<void> {
  try {
    const kept = await readCast();
    if (!kept) return;
    const isSameUser = kept.userId === store.get(accountAtom)?.userId;
    if (isSameUser) await (await import('./joinCast')).joinCast(kept);
  } catch (error) {
    appLogger.info(`The receiver has gone: ${error}`);
  }
  if (!store.get(castReceiverAtom)) await forgetCast().catch(() => {}); // the host tells of a full disk
}
