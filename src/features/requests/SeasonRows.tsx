import { texts } from '../../l10n';
import { Badge } from '../../ui/controls/Badge';
import { MediaRow } from '../../ui/rows/MediaRow';
import { describeSeason, type SeasonEntry } from './rights/seasonEntries';
import styles from './SeasonRows.module.css';

interface SeasonRowsProps {
  entries: readonly SeasonEntry[];
  chosen: readonly number[];
  /** Whether the user may ask for seasons at all. */
  canChoose?: boolean;
  /** Whether their quota has room for one more. */
  canAdd: boolean;
  onTick(seasonNumber: number, isTicked: boolean): void;
}

/** How each season stands, with a box that takes changes where nobody has asked for it yet. */
export const SeasonRows = ({ entries, chosen, canChoose, canAdd, onTick }: SeasonRowsProps) => (
  <ul className={styles.seasons}>
    {entries.map(entry => {
      const { seasonNumber, episodeCount, canBeRequested } = entry;
      const isChosen = chosen.includes(seasonNumber);
      const takesChanges = canChoose && canBeRequested && (canAdd || isChosen);
      const { text, kind } = describeSeason(entry);
      return (
        <MediaRow
          key={seasonNumber}
          id={`season-${seasonNumber}`}
          title={texts.seasonNumber(seasonNumber)}
          subtitle={episodeCount === undefined ? texts.unknownNumberOfEpisodes : texts.episodeCount(episodeCount)}
          isTicked={!canBeRequested || isChosen}
          onTick={takesChanges ? isTicked => onTick(seasonNumber, isTicked) : undefined}
        >
          <Badge kind={kind}>{text}</Badge>
        </MediaRow>
      );
    })}
  </ul>
);
