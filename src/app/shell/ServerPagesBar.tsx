import { useAtomValue } from 'jotai';
import { useState } from 'react';
import { clientInfoAtom } from '../../core/ClientInfo';
import { clientSettingsAtom } from '../../core/clientSettings';
import { texts } from '../../l10n';
import { locationOf, pageEntriesAtom } from '../../pages';
import { currentUserAtom } from '../../session/session';
import { IconButton } from '../../ui/controls/IconButton';
import { FocusArea } from '../../ui/focus';
import { usePageStack } from '../../ui/PageStack';
import { LanguageButton } from './LanguageButton';
import styles from './ServerPagesBar.module.css';

/** Stands below the pages on which a user finds a server and signs in. */
export function ServerPagesBar() {
  const pages = usePageStack();
  const { requireLoginToViewDownloads } = useAtomValue(clientSettingsAtom);
  const isTv = useAtomValue(clientInfoAtom)?.isTv; // a remote control has a key for the way back
  const entries = useAtomValue(pageEntriesAtom);
  const isSignedIn = useAtomValue(currentUserAtom) !== undefined;
  const canGoBack = (entries.length > 1 || isSignedIn) && !isTv;
  const isAtDownloads = entries.at(-1)?.page?.name.startsWith('downloads');
  const [hasOpenedDownloads, setHasOpenedDownloads] = useState(false);
  const openDownloads = () => {
    setHasOpenedDownloads(true);
    pages.push(locationOf('downloads'));
  };
  return (
    <FocusArea name="serverPagesBar" up="page" down="miniPlayer notices" className={styles.bar}>
      {canGoBack && (
        <IconButton icon="arrow_back" label={texts.back} className={styles.back} onClick={() => pages.back()} />
      )}
      {!isAtDownloads && !requireLoginToViewDownloads && (
        // Back from there leads to where the user was.
        <IconButton icon="download" label={texts.downloads} autoFocus={hasOpenedDownloads} onClick={openDownloads} />
      )}
      <LanguageButton />
    </FocusArea>
  );
}
