import { filmPicture } from '../../api/seerr/filmPicture';
import type { MovieDetails, TvDetails } from '../../api/seerr/models';
import { texts } from '../../l10n';
import { Sheet } from '../../ui/controls/Sheet';
import { MediaRow } from '../../ui/rows/MediaRow';
import styles from './KindSheet.module.css';

interface KindSheetProps {
  film: MovieDetails;
  series: TvDetails;
  onChoose(kind: 'movie' | 'series'): void;
  onClose(): void;
}

/** Asks which of two is meant that have the same number in the film database. */
export function KindSheet({ film, series, onChoose, onClose }: KindSheetProps) {
  const titles = [
    { kind: 'movie', name: film.title, icon: 'movie', ...pick(film) },
    { kind: 'series', name: series.name, icon: 'tv', ...pick(series) },
  ] as const;
  return (
    <Sheet title={texts.request} onClose={onClose}>
      {close => (
        <ul className={styles.titles}>
          {titles.map(({ kind, name = '', icon, overview, picture }) => (
            <MediaRow
              key={kind}
              id={kind}
              title={name}
              subtitle={overview}
              icon={icon}
              shape="portrait"
              picture={picture ? { url: picture } : undefined}
              onOpen={() => {
                onChoose(kind);
                close();
              }}
            />
          ))}
        </ul>
      )}
    </Sheet>
  );
}

const pick = ({ overview, posterPath, backdropPath }: MovieDetails | TvDetails) => ({
  overview,
  picture: filmPicture(posterPath ?? backdropPath, 'poster'),
});
