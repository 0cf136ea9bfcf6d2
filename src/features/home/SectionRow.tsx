import { useAtomValue } from 'jotai';
import { useMemo, useRef } from 'react';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { useLoaded } from '../../core/LoadedValue';
import { useEachMarks } from '../../downloads/useMarks';
import { locationOf } from '../../pages';
import { type Library, librariesAtom, librariesStatusAtom, serverStateAtom } from '../../session/session';
import { useTaskProgress } from '../../session/taskProgress';
import { useUserData } from '../../session/userData';
import { Card, CardRow, type CardShape } from '../../ui/cards';
import { usePageStack } from '../../ui/PageStack';
import { useIsLasting } from '../../ui/useIsLasting';
import { useStanding } from '../../ui/useStanding';
import { ItemCard, libraryIcon, listItemActions, pictureOf } from '../items';
import type { HomeData } from './createHomeData';
import type { HomeSection, LoadedSection } from './listHomeSections';
import styles from './SectionRow.module.css';
import { titleOfRecommendation } from './titleOfRecommendation';

type Items = readonly BaseItemDto[];
const NONE: Items = [];

/** Some servers take long for one row. */
const LONGEST_WAIT_MS = 4000;

const CARDS: Record<CardShape, (item: BaseItemDto) => React.ReactNode> = {
  portrait: item => <ItemCard item={item} shape="portrait" />,
  square: item => <ItemCard item={item} shape="square" />,
  thumb: item => <ItemCard item={item} shape="thumb" />,
};

export function SectionRow({ section, home }: { section: HomeSection; home: HomeData }) {
  switch (section.type) {
    case 'libraries':
      return <LibrariesRow title={section.title} />;
    case 'recommendations':
      return <RecommendationRows title={section.title} home={home} />;
    case 'undecided':
      return <UndecidedRows />;
    default:
      return <LoadedRow section={section} home={home} />;
  }
}

/** The rows below wait. */
function UndecidedRows() {
  const isLate = useIsLasting(true, LONGEST_WAIT_MS);
  return !isLate && <i className={styles.undecided} />;
}

function LoadedRow({ section, home }: { section: LoadedSection; home: HomeData }) {
  const { value, status } = useLoaded(home.rowOf(section));
  const items = useUnseen(section, value);
  const isUndecided = status === 'loading' && !value && !home.isKnown(section.key);
  const isLate = useIsLasting(isUndecided, LONGEST_WAIT_MS);
  const isWaitedFor = isUndecided && !isLate;
  return (
    <>
      <ItemsRow
        title={section.title}
        items={items}
        shape={section.shape}
        isLoading={status === 'loading'}
        isExpected={home.isExpected(section.key)}
        isAlone={isWaitedFor}
      />
      {isWaitedFor && <i className={styles.undecided} />}
    </>
  );
}

/** Without the server nobody takes out of "Continue watching" and "Next up" what was seen to its end meanwhile. */
function useUnseen({ type }: LoadedSection, items: Items | undefined): Items | undefined {
  const isAway = useAtomValue(serverStateAtom) === 'unreachable';
  const isStored = isAway && (type === 'resume' || type === 'upnext');
  const marks = useEachMarks((isStored && items) || NONE);
  return useMemo(
    () => (isStored ? items?.filter((_, at) => !marks[at]?.played || marks[at].playbackPositionTicks) : items),
    [isStored, items, marks],
  );
}

function RecommendationRows({ title, home }: { title: string; home: HomeData }) {
  const { value, status } = useLoaded(home.recommendations);
  if (!value?.length) {
    const isExpected = home.isExpected('recommendations');
    return <ItemsRow title={title} shape="portrait" isLoading={status === 'loading'} isExpected={isExpected} />;
  }
  return value.map((recommendation, index) => (
    <ItemsRow
      key={`${recommendation.recommendationType} ${recommendation.categoryId ?? index}`} // a director may act too
      title={titleOfRecommendation(recommendation)}
      items={recommendation.items}
      shape="portrait"
    />
  ));
}

interface ItemsRowProps {
  title: string;
  items?: Items;
  shape: CardShape;
  isLoading?: boolean;
  /** Its places stand while its items are on their way. */
  isExpected?: boolean;
  /** No rows stand below it yet. */
  isAlone?: boolean;
}

const PLACES = 'places';

/** A row without items, or whose items can't be had, takes no room. */
function ItemsRow({ title, items, shape, isLoading = false, isExpected = false, isAlone = false }: ItemsRowProps) {
  const row = useRef<HTMLElement>(null);
  const places = isLoading && isExpected ? PLACES : undefined;
  const shown = items ? (items.length > 0 ? items : undefined) : places;
  const standing = useStanding(row, shown, isLoading && !isAlone);
  if (!standing) return null;
  return (
    <CardRow
      ref={row}
      title={title}
      items={standing === PLACES ? undefined : standing}
      keyOf={({ id = '' }) => id}
      renderCard={CARDS[shape]}
      shape={shape}
      hasSubtitles
    />
  );
}

function LibrariesRow({ title }: { title: string }) {
  const libraries = useAtomValue(librariesAtom);
  const isComing = useAtomValue(librariesStatusAtom) === 'loading';
  if (libraries.length === 0 && !isComing) return null;
  return (
    <CardRow
      title={title}
      items={libraries.length > 0 ? libraries : undefined}
      keyOf={({ id }) => id}
      renderCard={renderLibrary}
      shape="thumb"
      hasSubtitles={false}
    />
  );
}

const renderLibrary = (library: Library) => <LibraryCard library={library} />;

function LibraryCard({ library }: { library: Library }) {
  const userData = useUserData(library);
  const pages = usePageStack();
  const { id, name, collectionType } = library;
  return (
    <Card
      id={id}
      title={name}
      picture={pictureOf(library)}
      icon={libraryIcon(collectionType)}
      shape="thumb"
      to={locationOf('library', { itemId: id })}
      taskProgress={useTaskProgress(id)}
      listMenu={() => listItemActions(library, { userData, pages })}
    />
  );
}
