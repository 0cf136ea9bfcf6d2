import { useAtomValue } from 'jotai';
import { useCallback, useLayoutEffect, useState } from 'react';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { clientSettingsAtom } from '../../core/clientSettings';
import { texts } from '../../l10n';
import { useRenewal } from '../../session/useRenewal';
import { ListState, PosterGrid } from '../../ui/cards';
import { Pill } from '../../ui/controls/Pill';
import { PullToRefresh } from '../../ui/PullToRefresh';
import { usePageTitle } from '../../ui/usePageTitle';
import { ItemCard, posterShapeForItemKind } from '../items';
import { openSearch } from './openSearch';
import { SearchForm } from './SearchForm';
import styles from './SearchPage.module.css';
import { SEARCH_KINDS } from './searchKinds';

export function SearchPage({ query = '' }: { query?: string }) {
  const [search] = useState(() => openSearch(query));
  const { list, kindAtom, searchFor, follow } = search;
  const chosen = useAtomValue(kindAtom);
  const hasSearchBar = !useAtomValue(clientSettingsAtom).floatingDrawerEnabled;
  useLayoutEffect(follow, [follow]);
  useRenewal(list);
  usePageTitle(texts.search);

  const shape = posterShapeForItemKind(chosen);
  const renderCard = useCallback((item: BaseItemDto) => <ItemCard item={item} shape={shape} />, [shape]);
  return (
    <>
      <PullToRefresh onRefresh={() => list.renew()} />
      <div className={styles.head}>
        {!hasSearchBar && <SearchForm className={styles.form} />}
        <p>{texts.useTabsBelowToSearch}</p>
        <div className={styles.kinds}>
          {SEARCH_KINDS.map(({ kind, text }) => (
            <Pill key={kind} data-key={kind} isSelected={kind === chosen} onClick={() => searchFor(kind)}>
              {text()}
            </Pill>
          ))}
        </div>
      </div>
      <PosterGrid
        label={texts.search}
        list={list}
        keyOf={keyOf}
        renderCard={renderCard}
        shape={shape}
        hasManyColumns
        empty={<ListState look="nothingFound" title={texts.noResults} text={texts.useTabsAboveToSearch} />}
      />
    </>
  );
}

const keyOf = (item: BaseItemDto) => item.id ?? '';
