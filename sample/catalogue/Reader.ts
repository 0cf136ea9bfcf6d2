import type { Marks, Sample, SampleUser } from '../server/Sample';
import { catalogueOf } from './catalogueOf';
import type { Catalogue } from './createCatalogue';
import { parentalAge } from './parentalAge';
import type { Title } from './Title';

/** Who stands before the catalogue: what they may see, and what they have played and like. */
export interface Reader {
  serverId: string;
  catalogue: Catalogue;
  marks: ReadonlyMap<string, Marks>;
  mayDelete: boolean;
  mayDownload: boolean;
  canSee(title: Title): boolean;
}

export function createReader(sample: Sample, user: SampleUser): Reader {
  const catalogue = catalogueOf(sample);
  const { EnableAllFolders, EnabledFolders, MaxParentalRating, ...policy } = user.policy;
  const folders = new Set(EnabledFolders);
  const foreignPlaylists = new Set(
    sample.playlists.filter(({ ownerId }) => ownerId && ownerId !== user.id).map(({ id }) => id),
  );

  function mayOpen(title: Title): boolean {
    if (EnableAllFolders) return true;
    const view = catalogue.viewOf(title) ?? title;
    return view.CollectionType === undefined || view.CollectionType === 'playlists' || folders.has(view.Id);
  }

  function isOldEnough(title: Title): boolean {
    if (MaxParentalRating === undefined || !RATED.has(title.Type)) return true;
    const rated = title.OfficialRating ? title : (catalogue.find(title.SeriesId ?? '') ?? title);
    return (parentalAge(rated) ?? Number.POSITIVE_INFINITY) <= MaxParentalRating;
  }

  return {
    serverId: sample.id,
    catalogue,
    marks: sample.marksOf(user),
    mayDelete: policy.EnableContentDeletion,
    mayDownload: policy.EnableContentDownloading,
    canSee: title => mayOpen(title) && isOldEnough(title) && !foreignPlaylists.has(title.Id),
  };
}

/** Music and books have no ratings, so a missing one says nothing there. */
const RATED = new Set(['Movie', 'Series', 'Season', 'Episode', 'Video']);
