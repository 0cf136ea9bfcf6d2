import type { DownloadTrouble } from '../../platform/Downloads';

export class DownloadFailure extends Error {
  override name = 'DownloadFailure';

  constructor(
    readonly trouble: DownloadTrouble,
    cause?: unknown,
  ) {
    super(`The download stops: ${trouble}`, { cause });
  }
}

const DISK_ERRORS: Record<string, DownloadTrouble> = {
  ENOSPC: 'full',
  EDQUOT: 'full',
  EFBIG: 'tooLarge',
  ENOENT: 'noFolder',
  ENOTDIR: 'noFolder',
  EACCES: 'noFolder',
  EPERM: 'noFolder',
  EROFS: 'noFolder',
  EIO: 'noFolder',
};

/** What isn't the disk's fault is the server's, or that of the way to it. */
export function explainFailure(error: unknown): DownloadFailure {
  if (error instanceof DownloadFailure) return error;
  const { code, cause } = error as NodeJS.ErrnoException;
  const reason = code ?? (cause as NodeJS.ErrnoException | undefined)?.code ?? '';
  return new DownloadFailure(DISK_ERRORS[reason] ?? 'unreachable', error);
}
