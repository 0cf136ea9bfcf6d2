import { type ReactNode, useMemo, useState } from 'react';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { LongList } from '../../../core/LongList';
import { texts } from '../../../l10n';
import { type CardShape, PosterGrid } from '../../../ui/cards';
import { IconButton } from '../../../ui/controls/IconButton';
import { PillBar } from '../../../ui/controls/PillBar';
import type { IconName } from '../../../ui/Icon';
import { ItemCard } from '../../items';
import styles from './ItemTabs.module.css';

interface ItemTabsProps {
  label: string;
  lists: readonly ItemList[];
}

interface ItemList {
  id: string;
  /** It may count the items. */
  label: string;
  items: readonly BaseItemDto[];
  shape: CardShape;
}

/** Several lists of titles, of which one is shown. Those without any are left out, and a single one needs no choice. */
export function ItemTabs({ label, lists }: ItemTabsProps) {
  const [chosenId, choose] = useState<string>();
  const tabs = lists.filter(({ items }) => items.length > 0);
  const chosen = Math.max(
    0,
    tabs.findIndex(({ id }) => id === chosenId),
  );
  const tab = tabs[chosen];
  if (!tab) return null;
  if (tabs.length === 1) {
    return (
      <section aria-label={label}>
        <h2 className={styles.title}>{tab.label}</h2>
        <ItemGrid {...tab} />
      </section>
    );
  }
  return (
    <section aria-label={label} className={styles.tabs}>
      <div className={styles.bar}>
        <PillBar
          label={label}
          choices={tabs.map(each => ({ key: each.id, text: each.label }))}
          chosen={tab.id}
          onChoose={choose}
          className={styles.pills}
        />
        <div className={styles.arrows}>
          <Arrow icon="chevron_left" label={texts.back} to={tabs[chosen - 1]} choose={choose} />
          <Arrow icon="chevron_right" label={texts.forward} to={tabs[chosen + 1]} choose={choose} />
        </div>
      </div>
      <ItemGrid key={tab.id} {...tab} />
    </section>
  );
}

interface ArrowProps {
  icon: IconName;
  label: string;
  to: ItemList | undefined;
  choose(id: string): void;
}

/** For the pointer only: the keys reach each tab by itself. */
const Arrow = ({ to, choose, ...rest }: ArrowProps) => (
  <IconButton {...rest} data-skip="" tabIndex={-1} disabled={!to} onClick={() => to && choose(to.id)} />
);

function ItemGrid({ label, items, shape }: ItemList) {
  const list = useMemo(() => LongList.of(items), [items]);
  return (
    <PosterGrid
      label={label}
      list={list}
      keyOf={keyOf}
      renderCard={CARDS[shape]}
      shape={shape}
      hasSubtitles
      isBelow
      empty={null}
    />
  );
}

const keyOf = ({ id = '' }: BaseItemDto) => id;

const CARDS: Record<CardShape, (item: BaseItemDto) => ReactNode> = {
  portrait: item => <ItemCard item={item} shape="portrait" />,
  square: item => <ItemCard item={item} shape="square" />,
  thumb: item => <ItemCard item={item} shape="thumb" />,
};
