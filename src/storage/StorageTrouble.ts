const SENTENCES = {
  damaged: (file: string) =>
    `The file ${file} is damaged: put a copy of it in its place, or move it away to start anew.`,
  locked: (file: string) => `Another program is using the file ${file}: close that program, then start Quorvin again.`,
  full: (file: string) => `The disk is full, so the file ${file} can't be written: make some room on it.`,
  newer: (file: string) => `A newer version of Quorvin has changed the file ${file}: install that version to use it.`,
  readOnly: (file: string) => `The file ${file} can't be written: allow your user to change it and its folder.`,
  unreadable: (file: string) => `The file ${file} can't be opened: allow your user to read it and its folder.`,
};

/** A file of the user's data that can't be used as it is. The message is for the user. */
export class StorageTrouble extends Error {
  override name = 'StorageTrouble';

  constructor(
    readonly kind: keyof typeof SENTENCES,
    readonly file: string,
    cause?: unknown,
  ) {
    super(SENTENCES[kind](file), { cause });
  }
}
