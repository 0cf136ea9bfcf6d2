import { useAtomValue } from 'jotai';
import { memo } from 'react';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { locationOf } from '../../app/pages';
import { type Library, librariesAtom } from '../../app/session';
import { libraryIcon } from '../../app/shell/libraryIcon';
import { Card, CardRow, type CardShape } from '../../ui/common/art';
import { useLoaded } from '../../ui/common/LoadedValue';
import { ItemCard } from '../items';
import { mediaServerAtom } from '../servers/session';
import type { HomeData } from './createHomeData';
import type { HomeSection } from './listHomeSections';

const CARDS: Record<CardShape, (item: BaseItemDto) => React.ReactNode> = {
  portrait: item => <ItemCard item={item} shape="portrait" />,
  square: item => <ItemCard item={item} shape="square" />,
  thumb: item => <ItemCard item={item} shape="thumb" />,
};

/** Its places stand while its items are on their way. A row without any, or that can't be had, takes no room. */
export const SectionRow = memo(({ section, home }: { section: HomeSection; home: HomeData }) => {
  const { value: items, status } = useLoaded(home.rowOf(section));
  if (items ? items.length === 0 : status === 'failed') return null;
  return (
    <CardRow
      title={section.title}
      items={items}
      keyOf={({ id = '' }) => id}
      renderCard={CARDS[section.shape]}
      shape={section.shape}
      hasSubtitles
    />
  );
});

export function LibrariesRow({ title }: { title: string }) {
  const libraries = useAtomValue(librariesAtom);
  if (libraries.length === 0) return null;
  return <CardRow title={title} items={libraries} keyOf={({ id }) => id} renderCard={renderLibrary} shape="thumb" />;
}

const renderLibrary = (library: Library) => <LibraryCard {...library} />;

function LibraryCard({ id, name, collectionType }: Library) {
  const address = useAtomValue(mediaServerAtom)?.address;
  return (
    <Card
      id={id}
      title={name}
      picture={address === undefined ? undefined : { url: `${address}/Items/${id}/Images/Primary` }}
      icon={libraryIcon(collectionType)}
      shape="thumb"
      to={locationOf('library', { itemId: id })}
    />
  );
}
