import type { BaseItemDto } from '../../api/jellyfin/models';
import { ticksToMilliseconds } from '../../common/ticks';
import { linkIntoApp } from '../../core/linkIntoApp';
import { locationOf } from '../../pages';
import { pictureOf } from '../../session/pictureOf';

/** The launcher's numbers for what it shows. */
const [FILM, EPISODE, CLIP] = [0, 3, 4];

/** What a television's launcher shows of a title, in its order. `engagedAtMs`: when the user was last at it, if not now. */
export function describeProgram(item: BaseItemDto, engagedAtMs?: number): unknown[] {
  const { id: itemId = '', seriesId, parentIndexNumber: seasonNumber, userData } = item;
  const lastPlayedMs = userData?.lastPlayedDate ? Date.parse(userData.lastPlayedDate) : Date.now();
  const season = { parentId: seriesId ?? '', seasonNumber: seasonNumber ?? 0, seasonId: item.parentId };
  const facts = [
    itemId,
    (item.type === 'episode' ? item.seriesName : item.name) ?? '',
    [item.overview, ...(item.taglines ?? [])].find(Boolean) ?? '',
    linkIntoApp(locationOf('item', { itemId, autoplay: true })),
    linkIntoApp(locationOf('item', { itemId })),
    item.remoteTrailers?.[0]?.url,
    pictureOf(item, 'thumb')?.url,
    pictureOf(item, 'backdrop')?.url,
    undefined, // not used
    item.type === 'episode' ? EPISODE : item.type === 'movie' ? FILM : CLIP,
    Math.trunc(ticksToMilliseconds(item.runTimeTicks ?? 0)),
    Math.trunc(ticksToMilliseconds(userData?.playbackPositionTicks ?? 0)),
    seriesId ? linkIntoApp(locationOf('series', { itemId: seriesId })) : undefined,
    item.seriesName,
    seriesId && seasonNumber !== undefined ? linkIntoApp(locationOf('season', season)) : undefined,
    item.indexNumber,
    seasonNumber,
    engagedAtMs ?? lastPlayedMs,
  ];
  return facts.map(fact => fact ?? null);
}
