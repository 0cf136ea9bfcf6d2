import { useAtomValue } from 'jotai';
import { texts } from '../l10n';
import { currentServerAtom, serverStateAtom } from '../session/session';
import { Button } from '../ui/controls/Button';
import { Icon } from '../ui/Icon';
import { usePageStack } from '../ui/PageStack';
import styles from './HostNotices.module.css';
import { isKeptFromHomeAtom } from './openOnDownloads';

/** The server is in reach by now. Whoever is choosing a film for the journey isn't disturbed. */
export function WayHome() {
  const isKeptFromHome = useAtomValue(isKeptFromHomeAtom);
  const state = useAtomValue(serverStateAtom);
  const { name = '' } = useAtomValue(currentServerAtom) ?? {};
  const pages = usePageStack();
  if (!isKeptFromHome || state !== 'reachable') return null;
  return (
    <div className={styles.notice}>
      <Icon name="home" />
      <p className={styles.sentence}>{texts.serverIsBack(name)}</p>
      <Button kind="text" onClick={() => pages.back()}>
        {texts.home}
      </Button>
    </div>
  );
}
