import { describeHostTrouble } from '../l10n/describeHostTrouble';
import { en } from '../l10n/en';
import type { StorageTroubleKind } from '../platform/HostTrouble';

/** A file of the user's data that can't be used as it is. The message is for logs and the terminal. */
export class StorageTrouble extends Error {
  override name = 'StorageTrouble';

  constructor(
    readonly kind: StorageTroubleKind,
    /** The file. */
    readonly about: string,
    cause?: unknown,
  ) {
    super(describeHostTrouble(en, { kind, about }), { cause });
  }
}

const SYSTEM_ERRORS: Record<string, StorageTroubleKind> = {
  ENOSPC: 'full',
  EDQUOT: 'full',
  EACCES: 'noAccess',
  EPERM: 'noAccess',
  EROFS: 'noAccess',
  EIO: 'diskError',
};

/** By SQLite's result codes. */
const DATABASE_ERRORS: Record<number, StorageTroubleKind> = {
  5: 'locked',
  6: 'locked',
  8: 'noAccess', // read-only
  10: 'diskError',
  11: 'damaged',
  13: 'full',
  14: 'noAccess', // can't be opened
  26: 'damaged', // not a database
};

/** What an error tells about the file; the error itself where the file is not to blame. */
export function explainError(error: unknown, file: string): unknown {
  const { code = '', errcode = 0 } = error as { code?: string; errcode?: number };
  const kind = SYSTEM_ERRORS[code] ?? DATABASE_ERRORS[errcode & 0xff]; // the higher bits tell details
  return kind ? new StorageTrouble(kind, file, error) : error;
}
