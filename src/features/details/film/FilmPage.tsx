import type { BaseItemPerson, PersonKind } from '../../../api/jellyfin/models';
import { buildItemRoute } from '../../../app/pages';
import { texts } from '../../../l10n';
import { useLayout } from '../../../ui/common/useLayout';
import { ItemPage, LinkList, PeopleList, SimilarTitles, useItem } from '../ItemPage';

const MOST_ACTORS = 10;

/** A film, an episode, or anything else that is played by itself. */
export function FilmPage({ itemId }: { itemId: string }) {
  const page = useItem(itemId);
  const { isCompact } = useLayout();
  const { item } = page;
  const peopleOf = (...kinds: PersonKind[]) =>
    kinds.flatMap(kind => item?.people?.filter(({ type }) => type === kind) ?? []);
  const directors = peopleOf('director');
  const writers = peopleOf('writer');
  const facts = [
    { label: texts.directing, people: directors },
    { label: texts.writing, people: writers },
  ].flatMap(({ label, people }) =>
    isCompact && people.length > 0 ? { label, value: <LinkList links={people.map(linkOf)} /> } : [],
  );
  return (
    <ItemPage {...page} facts={facts}>
      {item && <SimilarTitles item={item} />}
      <PeopleList title={texts.crew} people={[...directors, ...writers]} />
      <PeopleList title={texts.cast} people={peopleOf('actor').slice(0, MOST_ACTORS)} />
    </ItemPage>
  );
}

const linkOf = (person: BaseItemPerson) => ({ text: person.name ?? '', to: buildItemRoute(person, 'person') });
