import type { Download } from '../platform/Downloads';

type JoinedDownload = Pick<Download, 'status' | 'progress' | 'trouble'>;

const STATUSES = ['running', 'waiting', 'failed', 'paused', 'complete'] as const;

/** Several files, such as an album's, as if they were one. Nothing where one of them isn't fetched at all. */
export function joinDownloads(downloads: readonly (Download | undefined)[]): JoinedDownload | undefined {
  if (downloads.length === 1) return downloads[0]; // the same as long as nothing changes
  const all = downloads.filter(download => download !== undefined);
  if (all.length === 0 || all.length < downloads.length) return undefined;
  const status = STATUSES.find(each => all.some(download => download.status === each))!;
  const progress = all.reduce((sum, each) => sum + each.progress, 0) / all.length;
  return { status, progress, trouble: all.find(each => each.status === status)?.trouble };
}
