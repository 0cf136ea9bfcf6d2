import { atom } from 'jotai';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { store } from '../../core/host';
import { accountAtom } from '../../session/accountAtom';

/** More than a user meets between two pages. */
const MOST_ITEMS = 1000;

interface KnownItem {
  item: BaseItemDto;
  /** All that the server tells of it, and not only what a card shows. */
  isWhole: boolean;
}

/** Another user begins with none. */
const itemsAtom = atom(get => {
  get(accountAtom);
  return new Map<string, KnownItem>();
});

/** So that its page can stand at once. Cards and lists call it for what they show. */
export function rememberItem(item: BaseItemDto, isWhole = false): void {
  if (!item.id) return;
  const items = store.get(itemsAtom);
  const known = items.get(item.id);
  items.delete(item.id); // the one that was met last is the last to go
  items.set(item.id, { item: isWhole ? item : { ...known?.item, ...item }, isWhole: isWhole || !!known?.isWhole });
  if (items.size > MOST_ITEMS) items.delete(items.keys().next().value!);
}

export const findKnownItem = (id: string): KnownItem | undefined => store.get(itemsAtom).get(id);
