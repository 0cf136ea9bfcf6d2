import { useEffect, useMemo, useRef, useState } from 'react';
import { ask } from '../../../api/ask';
import { ApiError } from '../../../api/http/ApiError';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { operations } from '../../../api/jellyfin/operations';
import { LoadedValue, useLoaded } from '../../../core/LoadedValue';
import { texts } from '../../../l10n';
import { buildItemRoute } from '../../../pages';
import { requireAccount } from '../../../session/accountAtom';
import { onNews } from '../../../session/events';
import { useReturn } from '../../../session/useReturn';
import { CardRow } from '../../../ui/cards';
import { Notice } from '../../../ui/controls/Notice';
import { useStanding } from '../../../ui/useStanding';
import { ItemCard, iconOf, pictureOf, posterShapeForItemKind, rememberItem } from '../../items';
import { ItemSection } from './ItemSection';
import { TileList } from './TileList';

const NONE: readonly BaseItemDto[] = [];
const ROW_LENGTH = 12;
const LIST_LENGTH = 5;

interface SimilarTitlesProps {
  item: BaseItemDto;
  title?: string;
  /** Few of them below each other, for the column beside a page. */
  isList?: boolean;
}

/** What the server holds to be like this item. Nothing, if there is none. */
export function SimilarTitles({ item, title = texts.youMayAlsoLike, isList = false }: SimilarTitlesProps) {
  const { id = '', type } = item;
  // A renewed item has the same neighbours.
  const limit = isList ? LIST_LENGTH : ROW_LENGTH;
  const similar = useMemo(() => new LoadedValue(signal => askSimilar(item, limit, signal)), [id, limit]);
  const { value: found, status, error } = useLoaded(similar);
  useReturn(similar);
  // What was deleted goes without a new question: some servers answer each one with other titles.
  const [gone, setGone] = useState<readonly string[]>([]);
  useEffect(() => onNews(news => setGone(before => before.concat(news?.itemsRemoved ?? []))), []);
  const value = useMemo(() => found?.filter(({ id = '' }) => !gone.includes(id)), [found, gone]);
  const row = useRef<HTMLElement>(null);
  const isLoading = status === 'loading';
  const standing = useStanding(row, value?.length ? value : isLoading ? NONE : undefined, isLoading);
  // A server that is away is told of elsewhere.
  if (!value && status === 'failed' && error instanceof ApiError && error.answer) {
    return (
      <ItemSection title={title}>
        <Notice kind="error" onRetry={similar.reload}>
          {texts.unableToGetRelatedItems}
        </Notice>
      </ItemSection>
    );
  }
  if (!id || !standing) return null;
  if (isList) {
    // Its heading holds the column while the titles are on their way.
    return (
      <ItemSection ref={row} title={title}>
        <TileList tiles={standing.map(tileOf)} />
      </ItemSection>
    );
  }
  return (
    <CardRow
      ref={row}
      title={title}
      items={standing === NONE ? undefined : standing}
      keyOf={keyOf}
      renderCard={renderCard}
      shape={posterShapeForItemKind(type)}
      hasSubtitles
    />
  );
}

const keyOf = ({ id = '' }: BaseItemDto) => id;
const renderCard = (item: BaseItemDto) => <ItemCard item={item} />;

const tileOf = (item: BaseItemDto) => ({
  title: item.type === 'season' ? `${item.seriesName ?? ''} - ${item.name ?? ' '}` : (item.name ?? ''),
  subtitle: String(item.productionYear ?? ''),
  picture: pictureOf(item),
  icon: iconOf(item.type),
  to: buildItemRoute(item),
});

async function askSimilar({ id = '', albumArtists }: BaseItemDto, limit: number, signal: AbortSignal) {
  if (!id) return [];
  const { server, userId } = requireAccount();
  const values = {
    itemId: id,
    userId,
    excludeArtistIds: albumArtists?.flatMap(artist => artist.id || []),
    limit,
    fields: ['canDownload', 'canDelete'] as const,
  };
  const found = (await ask(server, operations.getSimilarItems, values, signal))?.items ?? [];
  const items = found.filter(({ type }) => type !== 'program'); // what television will show can't be played
  for (const similar of items) rememberItem(similar); // tiles don't, as cards do
  return items;
}
