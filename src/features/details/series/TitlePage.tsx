import { useAtomValue } from 'jotai';
import type { ReactNode } from 'react';
import type { BaseItemDto, PersonKind } from '../../../api/jellyfin/models';
import { texts } from '../../../l10n';
import { hasRequestsLinkAtom } from '../../../session/requests/requestsAtom';
import { Notice } from '../../../ui/controls/Notice';
import { useLayout } from '../../../ui/useLayout';
import { usePreferenceState } from '../../../ui/usePreferenceState';
import { ItemPage, listMakers, PeopleList, RequestButton, SimilarTitles, type useItem } from '../ItemPage';
import type { SeriesData } from './createSeriesData';

interface TitlePageProps extends ReturnType<typeof useItem> {
  series: SeriesData;
  /** The series itself, of which more can be asked for. */
  title?: BaseItemDto;
  heading?: string;
  startsBelow?: boolean;
  /** Similar titles stand under the people, where these have a column: below they would be out of reach. */
  isLong?: boolean;
  children: ReactNode;
}

/** What the pages of a series and of its seasons have in common: the people beside their lists. */
export function TitlePage({ series, title, isLong = false, children, ...page }: TitlePageProps) {
  const { item, status, renew } = page;
  const { isCompact, isMediumOrSmaller } = useLayout();
  const peopleOf = (kind: PersonKind) => item?.people?.filter(({ type }) => type === kind) ?? [];
  const [directors, writers, actors] = [peopleOf('director'), peopleOf('writer'), peopleOf('actor')];
  const hasPeople = directors.length + writers.length + actors.length > 0;
  const isSimilarBeside = isLong && !isMediumOrSmaller && (hasPeople || status === 'loading');
  const isLinked = useAtomValue(hasRequestsLinkAtom);
  const [isHintClosed, setIsHintClosed] = usePreferenceState('requestsHintClosed');
  const renewAll = async () => {
    await Promise.all([renew(), series.renew()]);
  };
  const similar = item && <SimilarTitles item={item} isList={isSimilarBeside} />;
  return (
    <ItemPage
      {...page}
      renew={renewAll}
      actions={title && <RequestButton item={title} onRequested={renewAll} />}
      notice={
        !isLinked &&
        !isHintClosed && (
          <Notice kind="info" isDismissible onClose={() => void setIsHintClosed(true)}>
            {texts.needMoreSeasonsOfThisShow}
          </Notice>
        )
      }
      facts={isCompact ? listMakers(directors, writers) : []}
      side={
        hasPeople && (
          <>
            <PeopleList title={texts.crew} people={[...directors, ...writers]} />
            <PeopleList title={texts.cast} people={actors} />
            {isSimilarBeside && similar}
          </>
        )
      }
      isSideWide
      end={!isSimilarBeside && similar}
    >
      {children}
    </ItemPage>
  );
}
