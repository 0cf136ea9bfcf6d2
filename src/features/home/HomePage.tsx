import { useAtom, useAtomValue } from 'jotai';
import { clientSettingsAtom } from '../../app/clientSettings';
import { MissingParts } from '../../app/MissingParts';
import { currentServerAtom, librariesAtom } from '../../app/session';
import { texts } from '../../l10n';
import { Button } from '../../ui/common/controls/Button';
import { Notice } from '../../ui/common/controls/Notice';
import { useLoaded } from '../../ui/common/LoadedValue';
import { useTour } from '../../ui/common/tour/useTour';
import { useLayout } from '../../ui/common/useLayout';
import { usePageTitle } from '../../ui/common/usePageTitle';
import { usePreferenceState } from '../../ui/common/usePreferenceState';
import { reachabilityAtom } from '../servers/connect';
import { mediaServerAtom } from '../servers/session';
import type { HomeData } from './createHomeData';
import { FeaturedBanner } from './FeaturedBanner';
import { FeaturedCarousel } from './FeaturedCarousel';
import styles from './HomePage.module.css';
import { homeDataAtom } from './homeDataAtom';
import { readHomeSections } from './homeSections';
import { listHomeSections } from './listHomeSections';
import { listTourStops } from './listTourStops';
import { LibrariesRow, SectionRow } from './SectionRow';

export function HomePage() {
  const home = useAtomValue(homeDataAtom);
  usePageTitle(texts.home);
  return home && <HomeContent home={home} />;
}

function HomeContent({ home }: { home: HomeData }) {
  const [stored] = usePreferenceState<string>('homeSectionsOrder');
  const order = readHomeSections(stored);
  const libraries = useAtomValue(librariesAtom);
  const { value: recommendations = [] } = useLoaded(home.recommendations);
  const { value: featured, status } = useLoaded(home.featured);
  const { isCompact } = useLayout();

  const wantsFeatured = order.some(({ key, enabled }) => key === 'featuredItem' && enabled);
  const hasFloatingDrawer = useAtomValue(clientSettingsAtom).floatingDrawerEnabled;
  useTour('keyHomepageOnboarded', status !== 'loading', () => listTourStops(hasFloatingDrawer));

  const hasFeatured = wantsFeatured && (featured ? featured.length > 0 : status === 'loading');
  const Featured = isCompact ? FeaturedBanner : FeaturedCarousel;
  return (
    <div className={styles.page}>
      {hasFeatured ? (
        featured ? (
          <Featured items={featured} />
        ) : (
          <div className={isCompact ? styles.bannerPlace : styles.carouselPlace} aria-busy />
        )
      ) : (
        <div className={styles.top} />
      )}
      <div className={styles.notices}>
        <MissingParts />
        <ServerState />
      </div>
      {listHomeSections(order, libraries, recommendations).map(section =>
        section.type === 'libraries' ? (
          <LibrariesRow key={section.key} title={section.title} />
        ) : (
          <SectionRow key={section.key} section={section} home={home} />
        ),
      )}
    </div>
  );
}

/** Nothing, while the server answers. */
function ServerState() {
  const server = useAtomValue(mediaServerAtom);
  const { name = '' } = useAtomValue(currentServerAtom) ?? {};
  const [reachability, askNow] = useAtom(reachabilityAtom);
  if (reachability !== 'starting' && reachability !== 'unreachable') return null;
  return (
    <Notice kind="warning">
      <p>
        {reachability === 'starting'
          ? texts.serverIsStarting(name)
          : texts.couldNotConnectToServer(server?.address ?? name)}
      </p>
      <Button kind="text" className={styles.retry} onClick={askNow}>
        {texts.retry}
      </Button>
    </Notice>
  );
}
