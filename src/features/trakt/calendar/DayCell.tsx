import { texts } from '../../../l10n';
import { Picture } from '../../../ui/cards';
import styles from './DayCell.module.css';
import { toCalendarDate } from './dates';
import { formatDate } from './formatDate';
import type { Release } from './Release';

/** More don't fit into a day, which says how many are left. */
const MOST_LINES = 4;

interface DayCellProps {
  day: Date;
  releases?: readonly Release[];
  isChosen: boolean;
  isToday: boolean;
  isWide: boolean;
  onChoose(): void;
}

/** Shows the first release, and on a day that counts, all of them. */
export function DayCell({ day, releases = [], isChosen, isToday, isWide, onChoose }: DayCellProps) {
  const date = toCalendarDate(day);
  const [first] = releases;
  const looks = [styles.day, isToday && styles.today, isChosen && styles.chosen];
  return (
    <button
      type="button"
      className={looks.filter(Boolean).join(' ')}
      data-key={date}
      data-first={isChosen ? '' : undefined}
      aria-pressed={isChosen}
      aria-current={isToday ? 'date' : undefined}
      aria-label={[formatDate(day, 'day'), ...releases.map(nameRelease)].join(', ')}
      onClick={onChoose}
    >
      {first && (
        <span className={styles.picture}>
          <Picture picture={first.picture} icon="tv" isBehindWords />
        </span>
      )}
      <time dateTime={date} className={styles.number}>
        {day.getDate()}
      </time>
      {first && <FirstRelease releases={releases} />}
      {first && isWide && <AllReleases releases={releases} />}
    </button>
  );
}

const FirstRelease = ({ releases }: { releases: readonly Release[] }) => (
  <span className={styles.first}>
    <span className={styles.title}>{releases[0]!.seriesName}</span>
    {releases.length > 1 && <span className={styles.more}>+{releases.length - 1}</span>}
  </span>
);

const AllReleases = ({ releases }: { releases: readonly Release[] }) => (
  <span className={styles.all}>
    {releases.slice(0, MOST_LINES).map(release => (
      <span key={release.key} className={styles.line}>
        {nameRelease(release)}
      </span>
    ))}
    {releases.length > MOST_LINES && <span className={styles.more}>+{releases.length - MOST_LINES}</span>}
  </span>
);

const nameRelease = ({ seriesName, season, episode }: Release) =>
  `${seriesName} - ${texts.seasonEpisodeShort(episode, season)}`;
