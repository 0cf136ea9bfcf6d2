import { useAtomValue } from 'jotai';
import { clientInfoAtom } from '../../../core/ClientInfo';
import { texts } from '../../../l10n';
import { locationOf } from '../../../pages';
import { Button } from '../../../ui/controls/Button';
import { Icon } from '../../../ui/Icon';
import { usePageStack } from '../../../ui/PageStack';
import { startTraktLink } from '../link/startTraktLink';
import styles from './LinkPrompt.module.css';

/** In place of the calendar, for whoever has linked no Trakt account. */
export function LinkPrompt() {
  const pages = usePageStack();
  const isTv = useAtomValue(clientInfoAtom)?.isTv;
  const calendar = locationOf('calendar');
  return (
    <div className={styles.prompt}>
      <Icon name="calendar_month" className={styles.icon} />
      <p>{texts.traktCalendarHint}</p>
      <Button kind="filled" data-first="" onClick={() => startTraktLink(pages, calendar)}>
        {texts.linkTraktAccount}
      </Button>
      {!isTv && (
        <Button kind="text" onClick={() => startTraktLink(pages, calendar, true)}>
          {texts.noTraktAccount}
        </Button>
      )}
    </div>
  );
}
