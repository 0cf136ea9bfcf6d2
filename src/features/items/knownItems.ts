import { atom } from 'jotai';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { store } from '../../core/host';
import { accountAtom } from '../../session/accountAtom';
import { countChanges } from '../../session/events';

/** More than a user meets between two pages. */
const MOST_ITEMS = 1000;

interface KnownItem {
  item: BaseItemDto;
  /** How much had changed on the server when it told all of it. Absent: this is only what a card shows. */
  toldAt?: number;
}

/** Another user begins with none. */
const itemsAtom = atom(get => {
  get(accountAtom);
  return new Map<string, KnownItem>();
});

/** So that its page can stand at once. Cards and lists call it for what they show. */
export function rememberItem(item: BaseItemDto, toldAt?: number): void {
  if (!item.id) return;
  const items = store.get(itemsAtom);
  const known = items.get(item.id);
  items.delete(item.id); // the one that was met last is the last to go
  if (toldAt !== undefined) items.set(item.id, { item, toldAt });
  // A card has nothing newer than its page, and leaves some of it out.
  else if (known?.toldAt === countChanges()) items.set(item.id, known);
  else items.set(item.id, { ...known, item: { ...known?.item, ...item } });
  if (items.size > MOST_ITEMS) items.delete(items.keys().next().value!);
}

export const findKnownItem = (id: string): KnownItem | undefined => store.get(itemsAtom).get(id);
