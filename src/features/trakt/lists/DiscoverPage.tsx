import { useAtomValue } from 'jotai';
import { useMemo, useState } from 'react';
import type { ApiClient } from '../../../api/http/createApiClient';
import { useLoaded } from '../../../core/LoadedValue';
import { texts } from '../../../l10n';
import { pictureOf } from '../../../session/pictureOf';
import { knownBackendAtom } from '../../../session/trakt/knownBackendAtom';
import { useRenewal } from '../../../session/useRenewal';
import { Backdrop, PageHeading, Picture } from '../../../ui/cards';
import { PullToRefresh } from '../../../ui/PullToRefresh';
import { useLayout } from '../../../ui/useLayout';
import { usePageTitle } from '../../../ui/usePageTitle';
import { NoBackend } from '../NoBackend';
import { titlePicture } from '../titlePicture';
import styles from './DiscoverPage.module.css';
import { DiscoverRow } from './DiscoverRow';
import { nameKind } from './describeList';
import { hasOtherTitles } from './hasOtherTitles';
import { type Discovery, openDiscovery } from './openDiscovery';
import type { MediaType } from './Title';

/** What people watch elsewhere, for those who look for something new. */
export function DiscoverPage({ mediaType }: { mediaType: MediaType }) {
  const backend = useAtomValue(knownBackendAtom);
  const title = texts.discoverKind(nameKind(mediaType));
  usePageTitle(title);
  if (backend) return <Discovered key={mediaType} {...{ backend, mediaType, title }} />;
  return (
    <>
      <PageHeading title={title} />
      <NoBackend />
    </>
  );
}

function Discovered({ backend, mediaType, title }: { backend: ApiClient; mediaType: MediaType; title: string }) {
  const discovery = useMemo(() => openDiscovery(backend, mediaType), [backend, mediaType]);
  useRenewal(discovery, hasOtherTitles);
  return (
    <div className={styles.page}>
      <PullToRefresh onRefresh={discovery.renew} />
      <header className={styles.head}>
        <HeadPicture {...{ backend, discovery }} />
        <h1 className={styles.title}>{title}</h1>
      </header>
      <div className={styles.rows}>
        <DiscoverRow category="trending" {...{ mediaType, discovery }} />
        <DiscoverRow category="recommended" {...{ mediaType, discovery }} />
        <DiscoverRow category="anticipated" {...{ mediaType, discovery }} />
        <DiscoverRow category="popular" {...{ mediaType, discovery }} />
      </div>
    </div>
  );
}

/** Some backends lack the large picture, but all have posters. */
function HeadPicture({ backend, discovery }: { backend: ApiClient; discovery: Discovery }) {
  const { isCompact } = useLayout();
  const [size, setSize] = useState<'banner' | 'poster'>('banner');
  const { value: trending = [] } = useLoaded(discovery.rows.trending);
  const title = discovery.choose(trending);
  if (!title) return null;
  const own = title.inLibrary && pictureOf(title.inLibrary, 'backdrop');
  const picture = own?.kind === 'backdrop' ? own : titlePicture(backend, title.tmdbId, title.mediaType, size);
  return (
    picture && (
      <Backdrop look={isCompact ? 'page' : 'featured'}>
        <Picture picture={picture} aspectRatio={16 / 9} isBehindWords onMissing={() => setSize('poster')} />
      </Backdrop>
    )
  );
}
