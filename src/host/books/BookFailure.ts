import type { BookTrouble } from '../../platform/Books';

export class BookFailure extends Error {
  override name = 'BookFailure';

  constructor(
    readonly trouble: BookTrouble,
    cause?: unknown,
  ) {
    super(`The book can't be read: ${trouble}`, { cause });
  }
}
