import { useAtomValue } from 'jotai';
import { clientInfoAtom } from '../../core/ClientInfo';
import { MAKER } from '../../core/MAKER';
import { openWebPage } from '../../core/openWebPage';
import { texts } from '../../l10n';
import { backendAtom } from '../../session/backendAtom';
import { Button } from '../../ui/controls/Button';
import styles from './FirstStepsPage.module.css';

/** Tells what the notices are about that the desktop may show. */
export function NoticeStep() {
  const isTv = useAtomValue(clientInfoAtom)?.isTv;
  const hasBackend = useAtomValue(backendAtom) !== undefined;
  const { noticesHelpPage } = MAKER;
  return (
    <div className={styles.step}>
      <h1 className={styles.title}>{hasBackend ? texts.stayUpdated : texts.hearOfDownloads}</h1>
      <p className={styles.text}>{hasBackend ? texts.stayUpdatedExplained : texts.hearOfDownloadsExplained}</p>
      {hasBackend && (
        <div className={styles.hint}>
          <p>{texts.notificationsNeedSetup}</p>
          {noticesHelpPage && !isTv && (
            <Button kind="text" onClick={() => openWebPage(noticesHelpPage)}>
              {texts.learnMore}
            </Button>
          )}
        </div>
      )}
    </div>
  );
}
