import { texts } from '../../../l10n';
import { MediaRow } from '../../../ui/rows/MediaRow';
import type { Release } from './Release';

interface ReleaseRowsProps {
  releases: readonly Release[];
  onOpen(release: Release): unknown;
}

export const ReleaseRows = ({ releases, onOpen }: ReleaseRowsProps) => (
  <ul>
    {releases.map(release => (
      <MediaRow
        key={release.key}
        id={release.key}
        title={release.seriesName}
        subtitle={texts.seasonEpisodeShort(release.episode, release.season)}
        picture={release.picture}
        icon="tv"
        shape="thumb"
        onOpen={() => onOpen(release)}
      />
    ))}
  </ul>
);
