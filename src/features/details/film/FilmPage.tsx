import { useAtomValue } from 'jotai';
import { useState } from 'react';
import type { BaseItemDto, PersonKind } from '../../../api/jellyfin/models';
import { clientSettingsAtom } from '../../../core/clientSettings';
import { texts } from '../../../l10n';
import { buildItemRoute } from '../../../pages';
import type { PlaylistPlace } from '../../../playback/PlayItemsIntent';
import { Notice } from '../../../ui/controls/Notice';
import { PageLink } from '../../../ui/PageLink';
import { useLayout } from '../../../ui/useLayout';
import { buildAlbumRoute, PartsContext } from '../../items';
import { ItemPage, listMakers, PeopleList, RequestButton, SimilarTitles, type useItem } from '../ItemPage';
import { chooseStreams, type StreamChoice } from './chooseStreams';
import styles from './FilmPage.module.css';
import { listStreamFacts } from './listStreamFacts';
import { Members } from './Members';
import { useAutoplay } from './useAutoplay';
import { useParts } from './useParts';
import { useVersionHere } from './useVersionHere';

const MOST_ACTORS = 10;

interface FilmPageProps {
  page: ReturnType<typeof useItem>;
  /** Plays as soon as it is loaded. */
  autoplay?: boolean;
  /** The one that has led here. */
  playlist?: PlaylistPlace;
}

/** A film, an episode, a song, a book: whatever is played by itself. Of a collection, also what it holds. */
export function FilmPage({ page, autoplay = false, playlist }: FilmPageProps) {
  const { item = {}, status } = page;
  const [picked, setChoice] = useState<StreamChoice>({});
  const choice = { sourceId: useVersionHere(item), ...picked };
  const { isCompact } = useLayout();
  const { enableSkipIntro } = useAtomValue(clientSettingsAtom);
  const renew = useAutoplay(page, autoplay);

  const { directors, writers, crew, cast } = sortPeople(item);
  const facts = [...(isCompact ? listMakers(directors, writers) : []), ...listStreamFacts(item, choice, setChoice)];
  const isWithoutFile = status === 'loaded' && item.mediaType === 'video' && !item.mediaSources?.length;
  const { streams } = chooseStreams(item, choice);
  const isFilmed = item.mediaType !== 'book' && item.mediaType !== 'audio';
  const parts = useParts(item);
  return (
    <PartsContext value={parts}>
      <ItemPage
        {...page}
        renew={renew}
        subtitle={subtitleOf(item)}
        facts={facts}
        streams={{ ...streams, playlist }}
        actions={<RequestButton item={item} onRequested={renew} />}
        notice={
          item.type === 'episode' &&
          !enableSkipIntro && <Notice kind="info">{texts.tiredOfWatchingIntrosEnableTo}</Notice>
        }
        trouble={isWithoutFile ? texts.thisItemCantBePlayed : undefined}
        end={
          <>
            <SimilarTitles item={item} />
            <PeopleList title={isFilmed ? texts.crew : texts.people} people={crew} />
            <PeopleList title={texts.cast} people={cast} />
          </>
        }
      >
        {item.isFolder && <Members item={item} />}
      </ItemPage>
    </PartsContext>
  );
}

/** The original title, and what it belongs to: a series, or artists and their album. */
function subtitleOf(item: BaseItemDto) {
  const { name, originalTitle, seriesId, seriesName, artistItems = [], album, albumId } = item;
  const links = [
    seriesName && seriesId && { text: seriesName, to: buildItemRoute({ id: seriesId }, 'series') },
    ...artistItems.map(artist => ({ text: artist.name, to: buildItemRoute(artist, 'musicArtist') })),
    album && albumId && { text: album, to: buildAlbumRoute(item) },
  ].filter(link => typeof link === 'object');
  const original = originalTitle !== name && originalTitle;
  if (links.length === 0) return original;
  return (
    <>
      {original && <span className={styles.part}>{original}</span>}
      {links.map(({ text, to }) => (
        <PageLink key={to} to={to} className={styles.part}>
          {text}
        </PageLink>
      ))}
    </>
  );
}

function sortPeople({ people = [], mediaType }: BaseItemDto) {
  const those = (...kinds: PersonKind[]) => people.filter(({ type }) => type && kinds.includes(type));
  const [directors, writers, cast] = [those('director'), those('writer'), those('actor').slice(0, MOST_ACTORS)];
  const crew = mediaType === 'book' ? people.filter(({ type }) => type !== 'actor') : [...directors, ...writers];
  return { directors, writers, crew, cast };
}
