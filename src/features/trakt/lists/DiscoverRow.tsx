import { useAtomValue } from 'jotai';
import { useLoaded } from '../../../core/LoadedValue';
import { texts } from '../../../l10n';
import { locationOf } from '../../../pages';
import { traktAtom } from '../../../session/trakt/traktAtom';
import { CardRow, ListState } from '../../../ui/cards';
import { PageLink } from '../../../ui/PageLink';
import styles from './DiscoverPage.module.css';
import { describeList } from './describeList';
import { LinkPrompt } from './LinkPrompt';
import type { Discovery } from './openDiscovery';
import type { Category, MediaType, Title } from './Title';
import { keyOfTitle, TitleCard } from './TitleCard';

interface DiscoverRowProps {
  category: Category;
  mediaType: MediaType;
  discovery: Discovery;
}

/** The beginning of a list, and the way to all of it. */
export function DiscoverRow(props: DiscoverRowProps) {
  const { category, mediaType } = props;
  const isLinked = useAtomValue(traktAtom) !== undefined;
  if (category !== 'recommended' || isLinked) return <FilledRow {...props} />;
  const { name, text } = describeList(category, mediaType);
  return (
    <div className={styles.row} data-column="">
      <CardRow<Title> title={name} text={text} keyOf={keyOfTitle} renderCard={renderCard}>
        <LinkPrompt destination={locationOf('discover', { mediaType })} />
      </CardRow>
    </div>
  );
}

function FilledRow({ category, mediaType, discovery }: DiscoverRowProps) {
  const titles = discovery.rows[category];
  const { value, status } = useLoaded(titles);
  const { name, text, invitation } = describeList(category, mediaType);
  const describeState = () => {
    if (value?.length === 0) return <ListState look="empty" title={texts.nothingToSeeHere} />;
    return !value && status === 'failed' ? <ListState look="failed" onRetry={titles.reload} /> : undefined;
  };
  return (
    <div className={styles.row} data-column="">
      <CardRow
        title={name}
        text={text}
        items={value}
        keyOf={keyOfTitle}
        renderCard={renderCard}
        hasSubtitles
        isFirst={category === 'trending'}
        actions={
          value?.length ? (
            <PageLink
              to={locationOf('discoverCategory', { mediaType, category })}
              className={styles.all}
              data-key={category}
              data-aside=""
              title={invitation}
              aria-label={`${texts.seeAll}: ${name}`}
            >
              {texts.seeAll}
            </PageLink>
          ) : undefined
        }
      >
        {describeState()}
      </CardRow>
    </div>
  );
}

const renderCard = (title: Title) => <TitleCard title={title} />;
