import type { BaseItemDto } from '../../api/jellyfin/models';
import { asLeftHere } from '../places/asLeftHere';
import { findNextEpisode } from './findNextEpisode';
import { listHeldHere } from './listHeldHere';
import { type DownloadablePlaybackItem, readDownloadables } from './readDownloadables';

/** What a download tells of itself, or of the series, season or album that it belongs to. */
export async function findItemHere(id: string): Promise<BaseItemDto | undefined> {
  const own = (await readDownloadables([id])).get(id)?.item;
  if (own?.type) return own; // of some only the file is known
  const [first] = await listHeldHere({ id });
  return first && holderOf(first, id);
}

/** The episodes or songs of a holder that lie on this device. Nothing in place of none. */
export async function findMembersHere(id: string): Promise<readonly BaseItemDto[] | undefined> {
  const held = await listHeldHere({ id });
  return held.length > 0 ? held.map(({ item }) => item) : undefined;
}

export async function findSeasonsHere(seriesId: string): Promise<readonly BaseItemDto[] | undefined> {
  const episodes = await findMembersHere(seriesId);
  return episodes && [...new Map(episodes.map(episode => [episode.seasonId, seasonOf(episode)])).values()];
}

/** What "Play" on the series begins with. Nothing where all that lies on this device was seen. */
export async function findNextHere(seriesId: string): Promise<readonly BaseItemDto[] | undefined> {
  const episodes = (await findMembersHere(seriesId))?.map(asLeftHere) ?? [];
  const next = episodes[findNextEpisode(episodes)];
  return next && !next.userData?.played ? [next] : undefined;
}

function holderOf({ item, parentItem }: DownloadablePlaybackItem, id: string): BaseItemDto {
  if (parentItem?.id === id) return parentItem;
  if (item.seasonId === id) return seasonOf(item);
  const { seriesName, seriesPrimaryImageTag } = item;
  if (item.seriesId === id)
    return { id, type: 'series', isFolder: true, name: seriesName, seriesId: id, seriesPrimaryImageTag };
  const { album: name, albumArtist, albumArtists, productionYear, albumPrimaryImageTag, imageBlurHashes } = item;
  const pictures = { albumId: id, albumPrimaryImageTag, imageBlurHashes };
  return { id, type: 'musicAlbum', isFolder: true, name, albumArtist, albumArtists, productionYear, ...pictures };
}

function seasonOf(episode: BaseItemDto): BaseItemDto {
  const { seasonId: id, seasonName: name, parentIndexNumber: indexNumber } = episode;
  const { seriesId, seriesName, seriesPrimaryImageTag } = episode;
  return { id, type: 'season', isFolder: true, name, indexNumber, seriesId, seriesName, seriesPrimaryImageTag };
}
