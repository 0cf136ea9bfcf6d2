import { useAtom, useSetAtom } from 'jotai';
import { clientSettingsAtom } from '../core/clientSettings';
import { isOfferingNoticesAtom } from '../core/notices';
import { texts } from '../l10n';
import { Button } from '../ui/controls/Button';
import { Icon } from '../ui/Icon';
import styles from './HostNotices.module.css';

/** Asks in passing whether the desktop may show the app's notices: nothing waits for the answer. */
export function NoticeQuestion() {
  const [isOffering, setIsOffering] = useAtom(isOfferingNoticesAtom);
  const choose = useSetAtom(clientSettingsAtom);
  if (!isOffering) return null;
  const answer = (systemNotices: boolean) => () => {
    setIsOffering(false);
    void choose({ systemNotices });
  };
  return (
    <div className={styles.notice}>
      <Icon name="notifications" />
      <p className={styles.sentence}>{texts.wantsNotices}</p>
      <Button kind="text" onClick={answer(false)}>
        {texts.no}
      </Button>
      <Button kind="text" onClick={answer(true)}>
        {texts.yes}
      </Button>
    </div>
  );
}
