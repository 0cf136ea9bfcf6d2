import { useAtomValue } from 'jotai';
import { texts } from '../../../l10n';
import { buildItemRoute } from '../../../pages/buildItemRoute';
import { pictureOf } from '../../../session/pictureOf';
import { knownBackendAtom } from '../../../session/trakt/knownBackendAtom';
import { Card } from '../../../ui/cards';
import { usePageStack } from '../../../ui/PageStack';
import { titlePicture } from '../titlePicture';
import { requestTitle } from './requestTitle';
import type { Title } from './Title';

/** Leads to the title in the library, or to a request where it isn't there. */
export function TitleCard({ title }: { title: Title }) {
  const { mediaType, name, year, tmdbId, inLibrary } = title;
  const pages = usePageStack();
  const backend = useAtomValue(knownBackendAtom);
  return (
    <Card
      id={keyOfTitle(title)}
      title={name}
      subtitle={String(year ?? '')}
      picture={(inLibrary && pictureOf(inLibrary)) ?? (backend && titlePicture(backend, tmdbId, mediaType, 'poster'))}
      icon={mediaType === 'movie' ? 'movie' : 'tv'}
      to={inLibrary && buildItemRoute(inLibrary)}
      onOpen={() => requestTitle(title, pages)}
      mark={inLibrary && 'check'}
      markText={inLibrary && (mediaType === 'movie' ? texts.movieIsInLibrary : texts.seriesIsInLibrary)}
    />
  );
}

export const keyOfTitle = ({ tmdbId, name, year }: Title) => String(tmdbId ?? `${name} ${year}`);
