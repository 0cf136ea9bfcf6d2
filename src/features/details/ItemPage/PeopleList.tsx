import type { BaseItemPerson } from '../../../api/jellyfin/models';
import { buildItemRoute } from '../../../app/pages';
import { texts } from '../../../l10n';
import { Picture } from '../../../ui/common/art';
import { capitalize } from '../../../ui/common/capitalize';
import { PageLink } from '../../../ui/common/PageLink';
import { pictureOf } from '../../items';
import { ItemSection } from './ItemSection';
import styles from './PeopleList.module.css';

interface PeopleListProps {
  title: string;
  people: readonly BaseItemPerson[];
}

/** Who has made a title or plays in it. Nothing, where nobody is known. */
export function PeopleList({ title, people }: PeopleListProps) {
  if (people.length === 0) return null;
  return (
    <ItemSection title={title}>
      <ul className={styles.people}>
        {people.map((person, index) => (
          <li key={`${person.id}-${index}`}>
            <PageLink to={buildItemRoute(person, 'person')} className={styles.person}>
              <span className={styles.face}>
                <Picture picture={pictureOf(person)} icon="person" aspectRatio={1} />
              </span>
              <span className={styles.words}>
                <strong className={styles.name}>{person.name}</strong>
                <small className={styles.role}>{person.role || nameKind(person.type)}</small>
              </span>
            </PageLink>
          </li>
        ))}
      </ul>
    </ItemSection>
  );
}

function nameKind(kind: BaseItemPerson['type']): string {
  if (!kind) return '';
  const names: { [kind: string]: string } = texts.personKinds;
  return names[kind] ?? capitalize(kind);
}
