import type { MediaStream } from '../models';

/** Inside the file before beside it, then what must be shown, then what is usual. */
export function compareMediaStreams(a: MediaStream, b: MediaStream): number {
  return (
    Number(a.isExternal ?? false) - Number(b.isExternal ?? false) ||
    Number(b.isForced ?? false) - Number(a.isForced ?? false) ||
    Number(b.isDefault ?? false) - Number(a.isDefault ?? false) ||
    (a.index ?? 0) - (b.index ?? 0)
  );
}
