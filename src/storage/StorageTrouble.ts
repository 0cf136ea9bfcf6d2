const SENTENCES = {
  damaged: (file: string) =>
    `The file ${file} is damaged: put a copy of it in its place, or move it away to start anew.`,
  locked: (file: string) => `Another program is using the file ${file}: close that program, then start Quorvin again.`,
  full: (file: string) => `The disk has no room for the file ${file}: delete something that you no longer need.`,
  newer: (file: string) => `A newer version of Quorvin has changed the file ${file}: use that version again.`,
  noAccess: (file: string) =>
    `Quorvin can't read and write the file ${file}: give your user access to it and its folder.`,
  keptAside: (file: string) =>
    `The settings were damaged and are the usual ones again; what is left of them is in ${file}.`,
  diskError: (file: string) =>
    `The disk fails to read or write the file ${file}: save a copy of it, and check the disk.`,
};
type TroubleKind = keyof typeof SENTENCES;

/** A file of the user's data that can't be used as it is. The message is for the user. */
export class StorageTrouble extends Error {
  override name = 'StorageTrouble';

  constructor(
    readonly kind: TroubleKind,
    file: string,
    cause?: unknown,
  ) {
    super(SENTENCES[kind](file), { cause });
  }
}

const SYSTEM_ERRORS: Record<string, TroubleKind> = {
  ENOSPC: 'full',
  EDQUOT: 'full',
  EACCES: 'noAccess',
  EPERM: 'noAccess',
  EROFS: 'noAccess',
  EIO: 'diskError',
};

/** By SQLite's result codes. */
const DATABASE_ERRORS: Record<number, TroubleKind> = {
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
