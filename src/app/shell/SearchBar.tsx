import { useAtomValue } from 'jotai';
import { CastButton } from '../../features/cast';
import { smallWindowAtom } from '../../features/player';
import { texts } from '../../l10n';
import { type Page, pageEntriesAtom } from '../../pages';
import { IconButton } from '../../ui/controls/IconButton';
import { FocusArea } from '../../ui/focus';
import { usePageStack } from '../../ui/PageStack';
import { AccountMenu } from './AccountMenu';
import styles from './SearchBar.module.css';
import { SearchField } from './SearchField';

interface SearchBarProps {
  page: Page | undefined;
  onOpenDrawer(): void;
}

/** Floats over the page: the way back or to the drawer, the search, the account. */
export function SearchBar({ page, onOpenDrawer }: SearchBarProps) {
  const pages = usePageStack();
  const canGoBack = useAtomValue(pageEntriesAtom).length > 1;
  const isFilmApart = useAtomValue(smallWindowAtom) !== undefined; // it can be cast once it is large again
  return (
    <header className={styles.head}>
      <FocusArea name="searchBar" left="drawer" down="page" className={styles.controls}>
        <div className={`${styles.bar} ${canGoBack ? '' : styles.first}`}>
          {canGoBack ? (
            <IconButton icon="arrow_back" label={texts.back} onClick={() => pages.back()} />
          ) : (
            <IconButton icon="menu" label={texts.openMenu} className={styles.menu} onClick={onOpenDrawer} />
          )}
          <SearchField isPageShown={page?.name === 'search'} />
        </div>
        <div className={styles.account}>
          {!isFilmApart && <CastButton className={styles.cast} />}
          <AccountMenu />
        </div>
      </FocusArea>
    </header>
  );
}
