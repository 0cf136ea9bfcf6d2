import { useAtomValue } from 'jotai';
import { texts } from '../../l10n';
import { IconButton } from '../../ui/common/controls/IconButton';
import { FocusArea } from '../../ui/common/focus';
import { usePageStack } from '../../ui/common/PageStack';
import { locationOf, type RouteName } from '../pages';
import { sessionAtom } from '../session';
import { LanguageButton } from './LanguageButton';
import styles from './ServerPagesBar.module.css';

/** Stands below the pages on which a user finds a server and signs in. */
export function ServerPagesBar({ hasPage }: { hasPage(route: RouteName): boolean }) {
  const pages = usePageStack();
  const { mustSignInForDownloads } = useAtomValue(sessionAtom);
  return (
    <FocusArea name="bottomBar" up="page" className={styles.bar}>
      {hasPage('downloads') && !mustSignInForDownloads && (
        <IconButton icon="download" label={texts.downloads} onClick={() => pages.push(locationOf('downloads'))} />
      )}
      <LanguageButton />
    </FocusArea>
  );
}
