import type { ReactNode } from 'react';
import type { BaseItemPerson, PersonKind } from '../../../api/jellyfin/models';
import { buildItemRoute } from '../../../app/pages';
import { texts } from '../../../l10n';
import { useLayout } from '../../../ui/common/useLayout';
import { ItemPage, LinkList, PeopleList, type useItem } from '../ItemPage';
import type { SeriesData } from './createSeriesData';

interface TitlePageProps extends ReturnType<typeof useItem> {
  series: SeriesData;
  heading?: string;
  startsBelow?: boolean;
  children: ReactNode;
}

/** What the pages of a series and of its seasons have in common: the people beside their lists. */
export function TitlePage({ series, children, ...page }: TitlePageProps) {
  const { item, renew } = page;
  const { isCompact } = useLayout();
  const peopleOf = (kind: PersonKind) => item?.people?.filter(({ type }) => type === kind) ?? [];
  const [directors, writers, actors] = [peopleOf('director'), peopleOf('writer'), peopleOf('actor')];
  const facts = [
    { label: texts.directing, people: directors },
    { label: texts.writing, people: writers },
  ].flatMap(({ label, people }) =>
    isCompact && people.length > 0 ? { label, value: <LinkList links={people.map(linkOf)} /> } : [],
  );
  const hasPeople = directors.length + writers.length + actors.length > 0;
  return (
    <ItemPage
      {...page}
      renew={async () => {
        await Promise.all([renew(), series.renewHeads(), series.renewEpisodes()]);
      }}
      facts={facts}
      side={
        hasPeople && (
          <>
            <PeopleList title={texts.crew} people={[...directors, ...writers]} />
            <PeopleList title={texts.cast} people={actors} />
          </>
        )
      }
    >
      {children}
    </ItemPage>
  );
}

const linkOf = (person: BaseItemPerson) => ({ text: person.name ?? '', to: buildItemRoute(person, 'person') });
