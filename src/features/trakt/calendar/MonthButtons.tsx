import { texts } from '../../../l10n';
import { Button } from '../../../ui/controls/Button';
import { IconButton } from '../../../ui/controls/IconButton';
import { Icon } from '../../../ui/Icon';
import { formatDate } from './formatDate';
import { findEnds, moveByMonths } from './listDays';
import styles from './MonthButtons.module.css';
import { pickCalendarDate } from './pickCalendarDate';

interface MonthButtonsProps {
  day: Date;
  today: Date;
  onChange(day: Date): void;
}

/** Lead to the months around, to today, and to any day. */
export function MonthButtons({ day, today, onChange }: MonthButtonsProps) {
  const [first, last] = findEnds(today);
  const [previous, next] = [moveByMonths(day, -1), moveByMonths(day, 1)];
  const jump = async () => {
    const chosen = await pickCalendarDate(first, day, last);
    if (chosen) onChange(chosen);
  };
  return (
    <div className={styles.buttons}>
      <Button
        kind="text"
        icon="chevron_left"
        className={styles.month}
        aria-label={formatDate(previous, 'month')}
        disabled={previous < first}
        onClick={() => onChange(previous)}
      >
        {formatDate(previous, 'shortMonth')}
      </Button>
      <Button kind="tonal" onClick={() => onChange(today)}>
        {texts.today}
      </Button>
      <Button
        kind="text"
        className={styles.month}
        aria-label={formatDate(next, 'month')}
        disabled={next > last}
        onClick={() => onChange(next)}
      >
        {formatDate(next, 'shortMonth')}
        <Icon name="chevron_right" className={styles.icon} />
      </Button>
      <IconButton icon="event" label={texts.jumpToDate} onClick={() => void jump()} />
    </div>
  );
}
