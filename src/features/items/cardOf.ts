import type { BaseItemDto, UserItemDataDto } from '../../api/jellyfin/models';
import { texts } from '../../l10n';
import { buildItemRoute } from '../../pages/buildItemRoute';
import type { PlaylistPlace } from '../../playback/PlayItemsIntent';
import { pictureOf } from '../../session/pictureOf';
import { posterOf } from '../../session/posterOf';
import type { CardProps, CardShape } from '../../ui/cards';
import { isChannel } from './canBeMarkedPlayed';
import { iconOf } from './iconOf';
import { posterShapeForItemKind } from './posterShapeForItemKind';

/** What a card says of an item. Read while a view renders: its words change with the language. */
export function cardOf(
  item: BaseItemDto,
  shape?: CardShape,
  userData = item.userData,
  playlist?: PlaylistPlace,
): CardProps {
  const { id = '', name = '', type, seriesName } = item;
  const to = id ? buildItemRoute(item, undefined, playlist) : undefined;
  return {
    id,
    title: (type === 'episode' && seriesName) || name,
    subtitle: subtitleOf(item),
    picture: shape === 'portrait' ? posterOf(item) : pictureOf(item, shape === 'thumb' ? 'thumb' : 'primary'),
    icon: iconOf(type),
    shape: shape ?? posterShapeForItemKind(type),
    to,
    ...wordLinksOf(item, to),
    isUnwatched: isUnwatched(item, userData),
    mark: type === 'folder' ? 'folder' : undefined,
    progress: userData?.playedPercentage,
  };
}

function subtitleOf(item: BaseItemDto): string {
  const { name, indexNumber = 0, parentIndexNumber = 0, productionYear, endDate } = item;
  switch (item.type) {
    case 'episode':
      return join(texts.seasonEpisodeShort(indexNumber, parentIndexNumber), name);
    case 'musicAlbum':
      return item.albumArtist ?? '';
    case 'audio':
      return item.artists?.join(', ') || (item.albumArtist ?? '');
    case 'audioBook': // one of its files may be called "Chapter 7"
      return item.album && item.album !== name ? item.album : String(productionYear ?? '');
    case 'series': {
      if (item.status === 'Continuing') return join(productionYear, texts.present);
      const endYear = endDate && Number(endDate.slice(0, 4));
      if (!endYear) return '';
      return endYear === productionYear ? String(endYear) : join(productionYear, endYear);
    }
    default:
      return String(productionYear ?? '');
  }
}

const join = (...parts: (string | number | undefined)[]) => parts.filter(Boolean).join(' - ');

/** Where the words lead, if not to the item itself. */
function wordLinksOf(item: BaseItemDto, to?: string): Pick<CardProps, 'titleTo' | 'subtitleTo'> {
  const { type, seriesId, albumArtists } = item;
  if (type === 'episode') {
    return {
      titleTo: seriesId && buildItemRoute({ id: seriesId }, 'series'),
      subtitleTo: to,
    };
  }
  const artist = type === 'musicAlbum' && albumArtists?.[0];
  return artist ? { subtitleTo: buildItemRoute(artist, 'musicArtist') } : {};
}

function isUnwatched(item: BaseItemDto, { played, unplayedItemCount }: UserItemDataDto = {}): boolean {
  const { type, mediaType } = item;
  if (isChannel(item) || played === undefined || (played && !unplayedItemCount)) return false;
  return mediaType === 'video' || type === 'series' || type === 'season';
}
