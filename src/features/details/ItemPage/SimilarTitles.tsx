import { useMemo } from 'react';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { ask, operations } from '../../../api/jellyfin/operations';
import { store } from '../../../app/host';
import { currentUserAtom } from '../../../app/session';
import { texts } from '../../../l10n';
import { CardRow } from '../../../ui/common/art';
import { showMessage } from '../../../ui/common/controls/showMessage';
import { LoadedValue, useLoaded } from '../../../ui/common/LoadedValue';
import { ItemCard, posterShapeForItemKind } from '../../items';
import { mediaServerAtom } from '../../servers/session';

const ROW_LENGTH = 12;

/** What the server holds to be like this item. Nothing, if there is none. */
export function SimilarTitles({ item }: { item: BaseItemDto }) {
  const { id = '', type } = item;
  // A renewed item has the same neighbours.
  const similar = useMemo(() => new LoadedValue(signal => askSimilar(item, signal)), [id]);
  const { value, status } = useLoaded(similar);
  if (!id || status === 'failed' || value?.length === 0) return null;
  return (
    <CardRow
      title={texts.youMayAlsoLike}
      items={value}
      keyOf={keyOf}
      renderCard={renderCard}
      shape={posterShapeForItemKind(type)}
      hasSubtitles
    />
  );
}

const keyOf = ({ id = '' }: BaseItemDto) => id;
const renderCard = (item: BaseItemDto) => <ItemCard item={item} />;

async function askSimilar({ id = '', albumArtists }: BaseItemDto, signal: AbortSignal) {
  const server = store.get(mediaServerAtom);
  if (!id || !server) return [];
  const values = {
    itemId: id,
    userId: store.get(currentUserAtom)?.id,
    excludeArtistIds: albumArtists?.flatMap(artist => artist.id || []),
    limit: ROW_LENGTH,
  };
  try {
    return (await ask(server, operations.getSimilarItems, values, signal))?.items ?? [];
  } catch (error) {
    if (!signal.aborted) showMessage(texts.anErrorHappened, { kind: 'error' });
    throw error;
  }
}
