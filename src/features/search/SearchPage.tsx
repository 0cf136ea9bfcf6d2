import { useAtomValue } from 'jotai';
import { useCallback, useLayoutEffect, useState } from 'react';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { clientSettingsAtom } from '../../core/clientSettings';
import { texts } from '../../l10n';
import { useRenewal } from '../../session/useRenewal';
import { ListState, PosterGrid } from '../../ui/cards';
import { PillBar } from '../../ui/controls/PillBar';
import heard from '../../ui/heard.module.css';
import { PullToRefresh } from '../../ui/PullToRefresh';
import { usePageTitle } from '../../ui/usePageTitle';
import { ItemCard, posterShapeForItemKind } from '../items';
import { openSearch } from './openSearch';
import { SearchForm } from './SearchForm';
import styles from './SearchPage.module.css';
import { SEARCH_KINDS } from './searchKinds';
import { typedTextAtom } from './typedTextAtom';

export function SearchPage({ query = '' }: { query?: string }) {
  const [search] = useState(() => openSearch(query));
  const { list, kindAtom, searchFor, follow } = search;
  const chosen = useAtomValue(kindAtom);
  const hasSearchBar = !useAtomValue(clientSettingsAtom).floatingDrawerEnabled;
  const { text, waitsForEnter } = useAtomValue(typedTextAtom);
  const isAsked = text.trim() !== '' && !waitsForEnter;
  useLayoutEffect(follow, [follow]);
  useRenewal(list);
  usePageTitle(texts.search);

  const shape = posterShapeForItemKind(chosen);
  const renderCard = useCallback((item: BaseItemDto) => <ItemCard item={item} shape={shape} />, [shape]);
  return (
    <>
      <PullToRefresh onRefresh={() => list.renew()} />
      <header className={styles.head}>
        <h1 className={heard.heard}>{texts.search}</h1>
        {!hasSearchBar && <SearchForm className={styles.form} />}
        <PillBar
          label={texts.useTabsBelowToSearch}
          choices={SEARCH_KINDS.map(({ kind, text }) => ({ key: kind, text: text() }))}
          chosen={chosen}
          onChoose={searchFor}
        />
      </header>
      <PosterGrid
        label={texts.search}
        list={list}
        keyOf={keyOf}
        renderCard={renderCard}
        shape={shape}
        hasManyColumns
        // Before anybody has asked for something, nothing was looked for in vain.
        empty={isAsked && <ListState look="nothingFound" title={texts.noResults} text={texts.useTabsAboveToSearch} />}
      />
    </>
  );
}

const keyOf = (item: BaseItemDto) => item.id ?? '';
