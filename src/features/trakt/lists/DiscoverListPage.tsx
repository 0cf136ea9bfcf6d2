import { useAtomValue } from 'jotai';
import { useMemo, useSyncExternalStore } from 'react';
import type { ApiClient } from '../../../api/http/createApiClient';
import { texts } from '../../../l10n';
import { locationOf } from '../../../pages';
import { knownBackendAtom } from '../../../session/trakt/knownBackendAtom';
import { traktAtom } from '../../../session/trakt/traktAtom';
import { useRenewal } from '../../../session/useRenewal';
import { ListState, PageHeading, PosterGrid } from '../../../ui/cards';
import { BackButton } from '../../../ui/controls/BackButton';
import { PullToRefresh } from '../../../ui/PullToRefresh';
import { usePageTitle } from '../../../ui/usePageTitle';
import { NoBackend } from '../NoBackend';
import { describeList, nameKind } from './describeList';
import { hasOtherTitles } from './hasOtherTitles';
import { LinkPrompt } from './LinkPrompt';
import { openTitleList } from './openTitleList';
import type { Category, MediaType, Title } from './Title';
import { keyOfTitle, TitleCard } from './TitleCard';

interface DiscoverListPageProps {
  mediaType: MediaType;
  category: Category;
}

/** One of Trakt's lists from its beginning to its end. */
export function DiscoverListPage({ mediaType, category }: DiscoverListPageProps) {
  const backend = useAtomValue(knownBackendAtom);
  const isLinked = useAtomValue(traktAtom) !== undefined;
  const title = texts.categoryTitle(describeList(category, mediaType).name, nameKind(mediaType));
  usePageTitle(title);
  if (backend && (isLinked || category !== 'recommended')) {
    return <Titles key={`${mediaType} ${category}`} {...{ backend, mediaType, category, title }} />;
  }
  return (
    <>
      <PageHeading title={title} />
      {backend ? <LinkPrompt destination={locationOf('discover', { mediaType })} /> : <NoBackend />}
    </>
  );
}

function Titles({
  backend,
  mediaType,
  category,
  title,
}: DiscoverListPageProps & { backend: ApiClient; title: string }) {
  const titles = useMemo(() => openTitleList(backend, mediaType, category), [backend, mediaType, category]);
  const { list } = titles;
  const count = useSyncExternalStore(list.subscribe, () => list.getState().items.length);
  useRenewal(titles, hasOtherTitles);
  return (
    <>
      <PullToRefresh onRefresh={titles.renew} />
      <PageHeading title={title} count={count > 0 && count.toLocaleString(texts.localeName)} />
      <PosterGrid
        label={title}
        list={list}
        keyOf={keyOfTitle}
        renderCard={renderCard}
        empty={
          <ListState look="empty" title={texts.nothingToSeeHere}>
            <BackButton />
          </ListState>
        }
      />
    </>
  );
}

const renderCard = (title: Title) => <TitleCard title={title} />;
