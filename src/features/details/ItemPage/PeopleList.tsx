import type { BaseItemPerson } from '../../../api/jellyfin/models';
import { buildItemRoute } from '../../../app/pages';
import { texts } from '../../../l10n';
import { capitalize } from '../../../ui/common/capitalize';
import { pictureOf } from '../../items';
import { ItemSection } from './ItemSection';
import { TileList } from './TileList';

interface PeopleListProps {
  title: string;
  people: readonly BaseItemPerson[];
}

/** Who has made a title or plays in it. Nothing, where nobody is known. */
export function PeopleList({ title, people }: PeopleListProps) {
  if (people.length === 0) return null;
  const tiles = people.map(person => ({
    title: person.name ?? '',
    subtitle: person.role || nameKind(person.type),
    picture: pictureOf(person),
    icon: 'person' as const,
    to: buildItemRoute(person, 'person'),
  }));
  return (
    <ItemSection title={title}>
      <TileList tiles={tiles} isRound />
    </ItemSection>
  );
}

function nameKind(kind: BaseItemPerson['type']): string {
  if (!kind) return '';
  const names: { [kind: string]: string } = texts.personKinds;
  return names[kind] ?? capitalize(kind);
}
