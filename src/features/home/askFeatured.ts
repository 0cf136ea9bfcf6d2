import { ask } from '../../api/ask';
import type { BaseItemDto, BaseItemKind, ImageType, ItemFields } from '../../api/jellyfin/models';
import { operations } from '../../api/jellyfin/operations';
import type { Account } from '../../session/Account';
import { askLatest } from './askLatest';
import { CARD_FIELDS } from './cardFields';

const FIELDS: readonly ItemFields[] = [...CARD_FIELDS, 'overview', 'taglines', 'genres'];
const IMAGES: readonly ImageType[] = ['backdrop', 'logo', 'primary'];
/** All but photos, of which hundreds may come at once. */
const KINDS: readonly BaseItemKind[] = ['movie', 'episode', 'audio', 'musicVideo', 'video', 'book', 'audioBook'];

const MOST_TITLES = 6;
/** A server counts the tracks of an album before it puts them together: asked for six, it may tell one new album. */
const ASKED_TITLES = 5 * MOST_TITLES;

/** The newest titles, for the banner. */
export async function askFeatured(account: Account, signal: AbortSignal): Promise<readonly BaseItemDto[]> {
  const wishes = { fields: FIELDS, enableImageTypes: IMAGES, includeItemTypes: KINDS, limit: ASKED_TITLES };
  const items = (await askLatest(account, wishes, signal)).slice(0, MOST_TITLES);
  return addArtists(items, account, signal).catch(() => items); // they have their covers
}

/** An album has no landscape of its own, and a server doesn't tell that of its artist with it. */
async function addArtists(items: readonly BaseItemDto[], { server, userId }: Account, signal: AbortSignal) {
  const artistOf = ({ type, albumArtists }: BaseItemDto) => (type === 'musicAlbum' && albumArtists?.[0]?.id) || '';
  const ids = [...new Set(items.map(artistOf).filter(Boolean))];
  if (ids.length === 0) return items;
  const answer = await ask(server, operations.getItems, { userId, ids, enableImageTypes: IMAGES }, signal);
  const artists = new Map(answer?.items?.map(artist => [artist.id, artist]));
  return items.map(item => {
    const artist = artists.get(artistOf(item));
    if (!artist) return item;
    return {
      ...item,
      parentBackdropItemId: artist.id,
      parentBackdropImageTags: artist.backdropImageTags,
      parentLogoItemId: artist.id,
      parentLogoImageTag: artist.imageTags?.Logo ?? undefined,
      imageBlurHashes: { ...item.imageBlurHashes, backdrop: artist.imageBlurHashes?.backdrop },
    };
  });
}
