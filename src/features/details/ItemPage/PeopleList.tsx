import type { BaseItemPerson } from '../../../api/jellyfin/models';
import { texts } from '../../../l10n';
import { buildItemRoute } from '../../../pages';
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
    title: person.name || texts.person,
    subtitle: person.role || nameKind(person.type),
    picture: pictureOf(person),
    icon: 'person' as const,
    shape: 'round' as const,
    to: buildItemRoute(person, 'person'),
  }));
  return (
    <ItemSection title={title}>
      <TileList tiles={tiles} />
    </ItemSection>
  );
}

/** Nothing, for a kind that the server doesn't know either. */
function nameKind(kind: BaseItemPerson['type'] = 'unknown'): string {
  const names: { [kind: string]: string } = texts.personKinds;
  return names[kind] ?? '';
}
