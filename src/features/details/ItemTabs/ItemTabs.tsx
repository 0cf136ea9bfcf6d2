import { type ReactNode, useMemo, useState } from 'react';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { LongList } from '../../../core/LongList';
import { texts } from '../../../l10n';
import { type CardShape, ListState, PosterGrid } from '../../../ui/cards';
import { IconButton } from '../../../ui/controls/IconButton';
import { PillBar } from '../../../ui/controls/PillBar';
import type { IconName } from '../../../ui/Icon';
import { ItemCard } from '../../items';
import styles from './ItemTabs.module.css';

interface ItemTabsProps {
  label: string;
  tabs: readonly ItemTab[];
  /** What is shown until the user chooses. */
  first?: number;
}

type ItemTab = { label: string } & (
  | { items: readonly BaseItemDto[]; shape: CardShape; emptyText: string; icon: IconName }
  | { content: ReactNode }
);

/** Several lists of titles, of which one is shown. */
export function ItemTabs({ label, tabs, first = 0 }: ItemTabsProps) {
  const [chosen = first, choose] = useState<number>();
  const tab = tabs[chosen]!;
  return (
    <section aria-label={label} className={styles.tabs}>
      <div className={styles.bar}>
        <PillBar
          label={label}
          choices={tabs.map((each, index) => ({ key: index, text: each.label }))}
          chosen={chosen}
          onChoose={choose}
          className={styles.pills}
        />
        <div className={styles.arrows}>
          <Arrow icon="chevron_left" label={texts.back} to={chosen - 1} {...{ tabs, choose }} />
          <Arrow icon="chevron_right" label={texts.forward} to={chosen + 1} {...{ tabs, choose }} />
        </div>
      </div>
      {'items' in tab ? <ItemGrid key={chosen} {...tab} /> : tab.content}
    </section>
  );
}

interface ArrowProps {
  icon: IconName;
  label: string;
  to: number;
  tabs: readonly ItemTab[];
  choose(index: number): void;
}

/** For the pointer only: the keys reach each tab by itself. */
const Arrow = ({ to, tabs, choose, ...rest }: ArrowProps) => (
  <IconButton {...rest} data-skip="" tabIndex={-1} disabled={!tabs[to]} onClick={() => choose(to)} />
);

function ItemGrid({ label, items, shape, emptyText, icon }: Extract<ItemTab, { shape: CardShape }>) {
  const list = useMemo(() => LongList.of(items), [items]);
  return (
    <PosterGrid
      label={label}
      list={list}
      keyOf={keyOf}
      renderCard={CARDS[shape]}
      shape={shape}
      hasManyColumns={shape === 'square'}
      hasSubtitles
      isBelow
      empty={<ListState look="empty" title={emptyText} icon={icon} />}
    />
  );
}

const keyOf = ({ id = '' }: BaseItemDto) => id;

const CARDS: Record<CardShape, (item: BaseItemDto) => ReactNode> = {
  portrait: item => <ItemCard item={item} shape="portrait" />,
  square: item => <ItemCard item={item} shape="square" />,
  thumb: item => <ItemCard item={item} shape="thumb" />,
};
