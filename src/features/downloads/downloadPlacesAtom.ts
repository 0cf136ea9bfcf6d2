import { selectAtom } from 'jotai/utils';
import { downloadsAtom } from '../../core/host';
import type { Download } from '../../platform/Downloads';

interface DownloadPlace {
  itemId: string;
  /** Which part of the page it stands in. Those that wait may be many. */
  part: 'here' | 'waiting' | 'coming';
}

/** All downloads in their order. It changes only when one comes, goes or takes another place, and not with each byte. */
export const downloadPlacesAtom = selectAtom(
  downloadsAtom,
  (news): readonly DownloadPlace[] => [...news.values()].map(each => ({ itemId: each.itemId, part: partOf(each) })),
  (a, b) => a.length === b.length && a.every((one, i) => one.itemId === b[i]!.itemId && one.part === b[i]!.part),
);

function partOf({ status, trouble }: Download): DownloadPlace['part'] {
  if (status === 'complete') return 'here';
  return status === 'waiting' && !trouble ? 'waiting' : 'coming';
}
