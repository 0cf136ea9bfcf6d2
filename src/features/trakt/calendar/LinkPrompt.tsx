import { texts } from '../../../l10n';
import { locationOf } from '../../../pages';
import heard from '../../../ui/heard.module.css';
import { Icon } from '../../../ui/Icon';
import { LinkButtons } from '../link/LinkButtons';
import { toCalendarDate } from './dates';
import styles from './LinkPrompt.module.css';

/** In place of the calendar, for whoever has linked no Trakt account. */
export const LinkPrompt = () => (
  <div className={styles.prompt}>
    <h1 className={heard.heard}>{texts.calendar}</h1>
    <Icon name="calendar_month" className={styles.icon} />
    <p>{texts.traktCalendarHint}</p>
    <LinkButtons destination={locationOf('calendar')} isFirst successor={toCalendarDate(new Date())} />
  </div>
);
