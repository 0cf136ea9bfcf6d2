import { downloadsAtom, store } from '../core/host';
import { queueDownloads } from './queueDownloads';

/** The server knows what a file is whose record was lost. */
export async function repairRecords(): Promise<void> {
  const lost = [...store.get(downloadsAtom).values()].filter(({ isUnknown }) => isUnknown);
  if (lost.length > 0) await queueDownloads(lost.map(({ itemId }) => ({ id: itemId })));
}
