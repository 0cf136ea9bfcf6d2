import { ask } from '../../api/ask';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { operations } from '../../api/jellyfin/operations';
import type { Account } from '../../session/Account';
import { mix } from './editQueue';
import { expandHere } from './expandHere';
import { findEach } from './findEach';
import { findBegunEpisode } from './findNextEpisode';
import { listTracks } from './listTracks';
import { orFromHere } from './orFromHere';

const MOST_ENTRIES = 150;
/** One album or series after the other: the sort names of songs and episodes begin with their numbers. */
const IN_ORDER = ['albumArtist', 'album', 'seriesSortName', 'sortName'] as const;
/** What players and their menus need to know of each. */
const FIELDS = ['trickplay', 'canDownload', 'canDelete', 'primaryImageAspectRatio'] as const;

/** Whether others play in its place: what a folder holds, or an artist's songs. */
export const isContainer = ({ type, isFolder, channelId }: BaseItemDto): boolean =>
  isFolder === true ||
  ['musicArtist', 'musicGenre', 'playlist'].includes(type ?? '') ||
  (type === 'program' && channelId !== undefined);

/** Whether what such an item holds is there to be heard, as far as it tells. */
export const holdsSongs = ({ type, mediaType, collectionType }: BaseItemDto): boolean =>
  mediaType === 'audio' ||
  collectionType === 'music' ||
  ['musicAlbum', 'musicArtist', 'musicGenre'].includes(type ?? '');

/**
 * What plays when this item is chosen: itself, what it holds, or an episode or a file of an audio book and those after it.
 * While the server is away, those of them that lie on this device.
 */
export async function expandItem(
  account: Account,
  item: BaseItemDto,
  options: { shuffle?: boolean; startIndex?: number } = {},
): Promise<readonly BaseItemDto[]> {
  const findHere = async () => {
    const here = await expandHere(account, item);
    if (here.length > 0) return options.shuffle ? mix(here) : here;
  };
  return orFromHere(askWhatPlays(account, item, options), findHere, 0);
}

async function askWhatPlays(
  account: Account,
  item: BaseItemDto,
  { shuffle = false, startIndex = 0 },
): Promise<readonly BaseItemDto[]> {
  const { id, type, collectionType, seriesId } = item;
  if (!id) return [];
  let found: readonly BaseItemDto[] = [];
  if ((type === 'series' || type === 'season') && !shuffle) found = await listShow(account, item);
  else if (type === 'playlist' && !shuffle) found = await listPlaylist(account, id, startIndex);
  else if (type === 'boxSet' || collectionType === 'boxsets')
    found = await listCollection(account, id, shuffle, startIndex);
  else if (type === 'musicAlbum') found = await listAlbum(account, id, shuffle, startIndex);
  else if (isContainer(item)) found = await listHeld(account, item, shuffle, startIndex);
  else if (type === 'episode' && seriesId && (account.wantsNextEpisode ?? true))
    found = await listEpisodes(account, seriesId, id);
  else if (type === 'audioBook') found = await listFilesFrom(account, id);
  return found.length > 0 ? found : [item];
}

async function listAlbum(account: Account, id: string, shuffle: boolean, startIndex: number) {
  const tracks = await listTracks(account, id);
  return (shuffle ? mix(tracks) : tracks).slice(0, startIndex + MOST_ENTRIES);
}

/** An audio book may lie in many files, which only their folder and the name of the book hold together. */
async function listFilesFrom(account: Account, id: string) {
  const [{ parentId, album } = {}] = await findEach(account, [id]);
  if (!parentId || !album) return [];
  const files = (await listHeld(account, { id: parentId }, false, 0)).filter(file => file.album === album);
  const index = files.findIndex(file => file.id === id);
  return index < 0 ? [] : files.slice(index);
}

async function listHeld({ server, userId }: Account, item: BaseItemDto, shuffle: boolean, startIndex: number) {
  const answer = await ask(server, operations.getItems, {
    userId,
    ...placeOf(item),
    recursive: true,
    filters: ['isNotFolder'],
    mediaTypes: ['video', 'audio'], // a folder may hold photos and books too
    excludeLocationTypes: ['virtual'], // such as episodes that are still to come
    fields: FIELDS,
    sortBy: shuffle ? ['random'] : IN_ORDER,
    limit: startIndex + MOST_ENTRIES,
  });
  return answer?.items ?? [];
}

/**
 * The members and all that these hold, for which the server has no single question. It gives the order of the page only to
 * those who ask for nothing but the members themselves.
 */
async function listCollection(account: Account, parentId: string, shuffle: boolean, startIndex: number) {
  const { server, userId } = account;
  const most = startIndex + MOST_ENTRIES;
  const sortBy = shuffle ? (['random'] as const) : undefined; // else those at the end of a long one would never play
  const answer = await ask(server, operations.getItems, {
    userId,
    parentId,
    limit: most,
    fields: FIELDS,
    sortBy,
  });
  const found = await expandEach(account, answer?.items ?? [], most);
  return shuffle ? mix(found) : found;
}

/** All that can be played of several items, with what they hold: among films there may be a series. */
export async function expandEach(account: Account, items: readonly BaseItemDto[], most = MOST_ENTRIES) {
  const found: BaseItemDto[] = [];
  for (const item of items) {
    if (found.length >= most) break;
    const held = isContainer(item) ? await expandItem(account, item) : [item];
    found.push(...held.filter(isMedia));
  }
  return found;
}

const isMedia = ({ mediaType, locationType }: BaseItemDto) =>
  (mediaType === 'video' || mediaType === 'audio') && locationType !== 'virtual';

async function listPlaylist({ server, userId }: Account, playlistId: string, startIndex: number) {
  const limit = startIndex + MOST_ENTRIES;
  const answer = await ask(server, operations.getPlaylistItems, { playlistId, userId, limit, fields: FIELDS });
  return answer?.items ?? [];
}

function placeOf({ id = '', type, channelId }: BaseItemDto) {
  if (type === 'musicArtist') return { artistIds: [id] };
  if (type === 'musicGenre') return { genreIds: [id] };
  if (type === 'program' && channelId) return { ids: [channelId] }; // what the channel shows now
  return { parentId: id };
}

/** Of a long series or season, what follows for the user: they may be further than the first of its episodes reach. */
async function listShow(account: Account, item: BaseItemDto) {
  const { id = '', type } = item;
  const [seriesId, seasonId] = type === 'season' ? [item.seriesId, id] : [id];
  const episodes = await (seasonId ? listHeld(account, item, false, 0) : listEpisodes(account, id));
  if (episodes.length < MOST_ENTRIES || !seriesId) return episodes;
  const [begun, next] = await Promise.all([findLastBegun(account, id), findNextUp(account, seriesId)]);
  const following = seasonId && next?.seasonId !== seasonId ? undefined : next;
  const start = begun ?? following ?? (await findFirstUnseen(account, id));
  return start ? listEpisodes(account, seriesId, start.id, seasonId) : episodes;
}

async function findLastBegun({ server, userId }: Account, parentId: string) {
  const answer = await ask(server, operations.getItems, {
    userId,
    parentId,
    recursive: true,
    includeItemTypes: ['episode'],
    sortBy: ['datePlayed'],
    sortOrder: ['descending'],
    limit: 20, // some were only looked into
  });
  return findBegunEpisode(answer?.items ?? []);
}

/** For the server nothing follows once the last episode is seen, whatever was left out before it. */
async function findFirstUnseen({ server, userId }: Account, parentId: string) {
  const answer = await ask(server, operations.getItems, {
    userId,
    parentId,
    recursive: true,
    includeItemTypes: ['episode'],
    excludeLocationTypes: ['virtual'],
    filters: ['isUnplayed'],
    sortBy: ['sortName'],
    limit: MOST_ENTRIES, // specials come first
  });
  return answer?.items?.find(({ parentIndexNumber }) => parentIndexNumber !== 0);
}

async function findNextUp({ server, userId }: Account, seriesId: string) {
  const answer = await ask(server, operations.getNextUp, { seriesId, userId, limit: 1, fields: [] });
  return answer?.items?.[0];
}

async function listEpisodes({ server, userId }: Account, seriesId: string, startItemId?: string, seasonId?: string) {
  const answer = await ask(server, operations.getEpisodes, {
    seriesId,
    seasonId,
    userId,
    fields: [...FIELDS, 'overview'],
    startItemId,
  });
  return answer?.items ?? [];
}
