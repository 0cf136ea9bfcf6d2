import type { BaseItemDto } from '../../../api/jellyfin/models';
import { appLogger } from '../../../core/appLogger';
import { describeFailure } from '../../../core/describeFailure';
import { LoadedValue, useLoaded } from '../../../core/LoadedValue';
import { texts } from '../../../l10n';
import { useUserData } from '../../../session/userData';
import { describePlayed, ListState, Picture, useCardMenu } from '../../../ui/cards';
import { showMessage } from '../../../ui/controls/showMessage';
import { usePress } from '../../../ui/controls/usePress';
import { PageLink } from '../../../ui/PageLink';
import { usePageStack } from '../../../ui/PageStack';
import { cardOf, listItemActions, pictureOf, rememberItem } from '../../items';
import { arrangeSeasons } from './arrangeSeasons';
import type { MissingSeason } from './MissingSeason';
import { nameSeason } from './nameSeason';
import styles from './SeasonsGrid.module.css';

interface SeasonsGridProps {
  series: BaseItemDto;
  seasons: LoadedValue<readonly BaseItemDto[]>;
  missing?: LoadedValue<readonly MissingSeason[]>;
}

const NONE = new LoadedValue(async () => []);

/** All seasons of a series, those that the library lacks included where they can be asked for. */
export function SeasonsGrid({ series, seasons, missing = NONE }: SeasonsGridProps) {
  const { value, status } = useLoaded(seasons);
  const { value: missingSeasons } = useLoaded(missing);
  if (!value && status === 'failed') {
    return <ListState look="failed" title={texts.couldNotFetchSeasons} onRetry={seasons.reload} />;
  }
  if (!value) return <div className={styles.seasons} aria-busy children={<div className={styles.season} />} />;
  const places = arrangeSeasons(value, missingSeasons);
  if (places.length === 0) return <ListState look="empty" icon="tv" title={texts.noSeasonsForThisSeries} />;
  return (
    <ul className={styles.seasons}>
      {places.map(({ season, missing: missingSeason }) => (
        <li key={season ? season.id : `missing ${missingSeason.number}`}>
          {season ? (
            <SeasonCard season={season} />
          ) : (
            <MissingSeasonCard series={series} season={missingSeason} onAnswered={missing.renew} />
          )}
        </li>
      ))}
    </ul>
  );
}

function SeasonCard({ season }: { season: BaseItemDto }) {
  const userData = useUserData(season);
  const pages = usePageStack();
  const name = nameSeason(season);
  const { id, picture, icon, to = '', isUnwatched, progress } = cardOf(season, undefined, userData);
  const { handlers, menu } = useCardMenu(name, () => listItemActions(season, { userData, pages }));
  return (
    <div className={styles.place} {...handlers}>
      <PageLink
        to={to}
        data-key={id}
        aria-label={[name, describePlayed(isUnwatched, progress)].filter(Boolean).join(', ')}
        className={styles.season}
        onClick={() => rememberItem(season)}
        draggable={false}
      >
        <Picture picture={picture} icon={icon} aspectRatio={0.67} />
        {isUnwatched && <i className={styles.dot} />}
        <span className={styles.name} dir="auto">
          {name}
        </span>
      </PageLink>
      {menu}
    </div>
  );
}

interface MissingSeasonCardProps {
  series: BaseItemDto;
  season: MissingSeason;
  /** The season may have been asked for, by this user or meanwhile by another. */
  onAnswered(): Promise<void>;
}

function MissingSeasonCard({ series, season, onAnswered }: MissingSeasonCardProps) {
  const { number, status, isSettled, request } = season;
  const press = usePress(async () => {
    try {
      await request(series);
      await onAnswered();
    } catch (error) {
      appLogger.error(`Season ${number} of ${series.id} could not be asked for`, error);
      showMessage(describeFailure(error), { kind: 'error' });
    }
  });
  return (
    <button type="button" data-key={`missing ${number}`} className={styles.season} {...press}>
      <Picture picture={pictureOf(series)} icon="tv" aspectRatio={0.67} />
      <span className={`${styles.ask} ${isSettled ? styles.settled : ''}`}>
        <b>{press['aria-busy'] ? texts.busy : status()}</b>
      </span>
      <span className={styles.name}>{texts.seasonNumber(number)}</span>
    </button>
  );
}
