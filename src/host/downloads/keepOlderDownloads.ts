import { TICKS_PER_MS } from '../../common/ticks';
import type { AppDatabase } from '../../storage/openDatabase';
import type { DownloadRecord } from './openRecords';

export interface OlderDownloads {
  /** Adds what only the database knows of a file without a record. */
  complete(record: DownloadRecord): Promise<DownloadRecord>;
  forget(itemId: string): Promise<void>;
}

/** Versions before this one have kept in the database what they knew of a download. */
export const keepOlderDownloads = ({ itemMeta }: Pick<AppDatabase, 'itemMeta'>): OlderDownloads => ({
  async complete(record) {
    if (record.details) return { ...record, userId: record.userId || findUser(record.details) };
    const [row] = await itemMeta.select({ itemId: record.itemId }).catch(() => []); // it plays without them
    if (!row?.metaData) return record;
    const positionTicks = row.lastKnownPosition * TICKS_PER_MS;
    const userId = findUser(row.metaData);
    const place = { userId, positionTicks, leftAtMs: record.startedAt };
    return { ...record, userId, details: row.metaData, places: positionTicks > 0 ? [place] : undefined };
  },
  async forget(itemId) {
    await itemMeta.delete({ itemId }).catch(() => {}); // without its file nobody looks there
  },
});

function findUser(details: string): string {
  try {
    return String(JSON.parse(details).downloadedByUserId ?? '');
  } catch {
    return '';
  }
}
