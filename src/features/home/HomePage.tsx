import { useAtomValue } from 'jotai';
import { useEffect } from 'react';
import { clientSettingsAtom } from '../../core/clientSettings';
import { useLoaded } from '../../core/LoadedValue';
import { texts } from '../../l10n';
import { hasRequestsLinkAtom } from '../../session/requests/requestsAtom';
import { librariesAtom, librariesStatusAtom } from '../../session/session';
import { useRenewal } from '../../session/useRenewal';
import { PullToRefresh } from '../../ui/PullToRefresh';
import { useTour } from '../../ui/tour/useTour';
import { useLayout } from '../../ui/useLayout';
import { usePageTitle } from '../../ui/usePageTitle';
import { MissingParts } from '../machineParts';
import type { HomeData } from './createHomeData';
import { FeaturedBanner } from './FeaturedBanner';
import { FeaturedCarousel } from './FeaturedCarousel';
import { FeaturedPlace } from './FeaturedPlace';
import styles from './HomePage.module.css';
import { HomeState } from './HomeState';
import { homeDataAtom, renewHome } from './homeDataAtom';
import { readHomeSections } from './homeSections';
import { listHomeSections } from './listHomeSections';
import { listTourStops } from './listTourStops';
import { SectionRow } from './SectionRow';

export function HomePage() {
  const home = useAtomValue(homeDataAtom);
  usePageTitle(texts.home);
  return home && <HomeContent home={home} />;
}

function HomeContent({ home }: { home: HomeData }) {
  const { floatingDrawerEnabled, homeSectionsOrder } = useAtomValue(clientSettingsAtom);
  const order = readHomeSections(homeSectionsOrder);
  const libraries = useAtomValue(librariesAtom);
  const areLibrariesKnown = useAtomValue(librariesStatusAtom) !== 'loading' || libraries.length > 0;
  const hasGenrePictures = useAtomValue(hasRequestsLinkAtom);
  const { value: featured, status } = useLoaded(home.featured);
  const { isCompact } = useLayout();
  useRenewal(home, home.isConcernedBy);
  useEffect(home.retry, [home]); // whenever the page is shown

  const wantsFeatured = order.find(({ key }) => key === 'featuredItem')?.enabled;
  useTour('keyHomepageOnboarded', status !== 'loading', () => listTourStops(floatingDrawerEnabled));

  const hasFailed = status === 'failed';
  // Without libraries the page tells what is wrong below.
  const hasPlace = home.isExpected('featuredItem') && (!hasFailed || libraries.length > 0);
  const hasFeatured = wantsFeatured && (featured ? featured.length > 0 : hasPlace);
  const Featured = isCompact ? FeaturedBanner : FeaturedCarousel;
  return (
    <div className={styles.page}>
      <PullToRefresh onRefresh={renewHome} />
      {!hasFeatured && <div className={styles.top} />}
      {hasFeatured &&
        (featured ? <Featured items={featured} /> : <FeaturedPlace isCompact={isCompact} hasFailed={hasFailed} />)}
      <div className={styles.notices}>
        <MissingParts />
        <HomeState />
      </div>
      {listHomeSections(order, areLibrariesKnown ? libraries : undefined, hasGenrePictures).map(section => (
        <SectionRow key={section.key} section={section} home={home} />
      ))}
    </div>
  );
}
