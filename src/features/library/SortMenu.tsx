import type { ItemSortBy } from '../../api/jellyfin/models';
import { texts } from '../../l10n';
import { IconButton } from '../../ui/controls/IconButton';
import { Menu } from '../../ui/controls/Menu';
import type { MenuEntry } from '../../ui/controls/MenuAction';
import type { LibraryView } from './buildItemsQuery';

const SORT_KEYS: { sortBy: ItemSortBy; text(): string }[] = [
  { sortBy: 'sortName', text: () => texts.nameLabel },
  { sortBy: 'communityRating', text: () => texts.rating },
  { sortBy: 'premiereDate', text: () => texts.releaseDate },
  { sortBy: 'dateCreated', text: () => texts.dateAdded },
];

type Order = Pick<LibraryView, 'sortBy' | 'isAscending'>;

interface SortMenuProps {
  order: Order;
  onChange(order: Order): void;
}

export function SortMenu({ order, onChange }: SortMenuProps) {
  const directionOf = (next: Order) => ({
    isChosen: () => next.sortBy === order.sortBy && next.isAscending === order.isAscending,
    run: () => onChange(next),
  });
  const keys = SORT_KEYS.map(({ sortBy, text }) => ({
    text,
    icon: sortBy === order.sortBy ? ('check' as const) : undefined,
    actions: [
      { text: () => texts.ascending, ...directionOf({ sortBy, isAscending: true }) },
      { text: () => texts.descending, icon: 'sort' as const, ...directionOf({ sortBy, isAscending: false }) },
    ],
  }));
  const actions: MenuEntry[] = [...keys, 'line', { text: () => texts.closeMenu, icon: 'close', run() {} }];
  return (
    <Menu label={texts.sort} actions={actions}>
      {opener => <IconButton icon="sort" label={texts.sort} data-tour="sort" {...opener} />}
    </Menu>
  );
}
