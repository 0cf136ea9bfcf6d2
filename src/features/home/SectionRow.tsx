import { useAtomValue } from 'jotai';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { useLoaded } from '../../core/LoadedValue';
import { locationOf } from '../../pages';
import { type Library, librariesAtom, librariesStatusAtom } from '../../session/session';
import { useTaskProgress } from '../../session/taskProgress';
import { useUserData } from '../../session/userData';
import { Card, CardRow, type CardShape } from '../../ui/cards';
import { usePageStack } from '../../ui/PageStack';
import { ItemCard, libraryIcon, listItemActions, pictureOf } from '../items';
import type { HomeData } from './createHomeData';
import type { HomeSection, LoadedSection } from './listHomeSections';
import styles from './SectionRow.module.css';
import { titleOfRecommendation } from './titleOfRecommendation';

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
    default:
      return <LoadedRow section={section} home={home} />;
  }
}

function LoadedRow({ section, home }: { section: LoadedSection; home: HomeData }) {
  const { value, status } = useLoaded(home.rowOf(section));
  const isComing = status === 'loading' && home.isExpected(section.key);
  const isUndecided = status === 'loading' && !value && !home.isKnown(section.key);
  return (
    <>
      <ItemsRow title={section.title} items={value} shape={section.shape} isComing={isComing} />
      {isUndecided && <i className={styles.undecided} />}
    </>
  );
}

function RecommendationRows({ title, home }: { title: string; home: HomeData }) {
  const { value, status } = useLoaded(home.recommendations);
  const isComing = status === 'loading' && home.isExpected('recommendations');
  if (!value) return <ItemsRow title={title} shape="portrait" isComing={isComing} />;
  return value.map((recommendation, index) => (
    <ItemsRow
      key={recommendation.categoryId ?? index}
      title={titleOfRecommendation(recommendation)}
      items={recommendation.items}
      shape="portrait"
    />
  ));
}

interface ItemsRowProps {
  title: string;
  items?: readonly BaseItemDto[];
  shape: CardShape;
  /** Its places stand while its items are on their way. */
  isComing?: boolean;
}

/** A row without items, or whose items can't be had, takes no room. */
function ItemsRow({ title, items, shape, isComing }: ItemsRowProps) {
  if (items ? items.length === 0 : !isComing) return null;
  return (
    <CardRow
      title={title}
      items={items}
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
