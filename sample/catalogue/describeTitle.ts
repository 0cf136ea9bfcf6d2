import type { Query } from '../server/Query';
import { isMusic } from './findNamed';
import type { Item } from './Library';
import { describeMarks } from './marks';
import type { Reader } from './Reader';
import type { Title } from './Title';

/** Fields that a list leaves out unless asked for, by what "fields" calls them. */
const ON_REQUEST: Record<string, string> = {
  ...Object.fromEntries(
    [
      'AirTime',
      'CanDelete',
      'CanDownload',
      'Chapters',
      'ChildCount',
      'CumulativeRunTimeTicks',
      'CustomRating',
      'DateCreated',
      'DateLastMediaAdded',
      'DisplayPreferencesId',
      'EnableMediaSourceDisplay',
      'Etag',
      'ExternalUrls',
      'Genres',
      'Height',
      'IsHD',
      'LocalTrailerCount',
      'MediaSourceCount',
      'MediaSources',
      'MediaStreams',
      'OriginalTitle',
      'Overview',
      'ParentId',
      'Path',
      'People',
      'PlayAccess',
      'PrimaryImageAspectRatio',
      'ProductionLocations',
      'ProviderIds',
      'RecursiveItemCount',
      'RemoteTrailers',
      'SortName',
      'SpecialFeatureCount',
      'Studios',
      'Taglines',
      'Tags',
      'Trickplay',
      'Width',
    ].map(field => [field, field]),
  ),
  ForcedSortName: 'SortName',
  GenreItems: 'Genres',
  LockData: 'Settings',
  LockedFields: 'Settings',
};

const IMAGES = new Set(['ImageTags', 'BackdropImageTags', 'ImageBlurHashes']);

/** How much of a title the answer tells. */
export interface Detail {
  /** All where it isn't given. */
  fields?: Set<string>;
  images: boolean;
  imageTypes: Set<string>;
  imageTypeLimit: number;
  marks: boolean;
}

export const EVERYTHING: Detail = {
  images: true,
  imageTypes: new Set(),
  imageTypeLimit: Number.POSITIVE_INFINITY,
  marks: true,
};

export function readDetail(query: Query): Detail {
  return {
    fields: new Set(query.words('fields')),
    images: query.flag('enableImages') ?? true,
    imageTypes: new Set(query.words('enableImageTypes')),
    imageTypeLimit: query.number('imageTypeLimit') ?? Number.POSITIVE_INFINITY,
    marks: query.flag('enableUserData') ?? true,
  };
}

/** A title as an answer shows it to this reader. */
export function describeTitle(title: Title, reader: Reader, detail: Detail): Item {
  const answer: Item = { Name: title.Name, Id: title.Id, Type: title.Type };
  for (const [name, value] of Object.entries(title)) {
    if (isWanted(name, title, detail)) answer[name] = value;
  }
  answer.ServerId = reader.serverId;
  if (detail.marks && !HAVE_NO_MARKS.has(title.Type)) answer.UserData = describeMarks(title, reader);
  if (answer.CanDelete) answer.CanDelete = reader.mayDelete;
  if (answer.CanDownload) answer.CanDownload = reader.mayDownload;
  if (detail.images && detail.imageTypes.size > 0) {
    const tags = Object.entries(title.ImageTags ?? {}).filter(([type]) => detail.imageTypes.has(type));
    answer.ImageTags = Object.fromEntries(tags);
    if (!detail.imageTypes.has('Backdrop')) answer.BackdropImageTags = [];
  }
  if (detail.images && title.BackdropImageTags && title.BackdropImageTags.length > detail.imageTypeLimit) {
    answer.BackdropImageTags = title.BackdropImageTags.slice(0, detail.imageTypeLimit);
  }
  return answer;
}

const HAVE_NO_MARKS = new Set(['Genre', 'MusicGenre']);

function isWanted(name: string, title: Title, { fields, images }: Detail): boolean {
  if (name === 'UserData' || (IMAGES.has(name) && !images)) return false;
  if (name === 'PrimaryImageAspectRatio' && title.Type === 'Season') return true;
  if (name.startsWith('ParentBackdrop') && isMusic(title)) return !fields; // no list tells an artist's landscape
  const field = ON_REQUEST[name];
  return !fields || !field || fields.has(field);
}
