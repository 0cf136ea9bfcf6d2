import { memo, useEffect } from 'react';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { useItemDownload } from '../../downloads/useDownload';
import { useMarks } from '../../downloads/useMarks';
import { texts } from '../../l10n';
import { useGenrePicture } from '../../session/requests/genrePicture';
import { useTaskProgress } from '../../session/taskProgress';
import { Card, type CardShape } from '../../ui/cards';
import { usePageStack } from '../../ui/PageStack';
import { listDownloadActions } from './actions/listDownloadActions';
import type { ShownPlaylist } from './actions/ShownPlaylist';
import { cardOf } from './cardOf';
import { DownloadRing } from './DownloadRing';
import { isPlayableItem } from './isPlayableItem';
import { rememberItem } from './knownItems';
import { listItemActions } from './listItemActions';
import { FavouriteButton, PlayedButton } from './MarkButtons';
import { usePlayingMark } from './usePlayingMark';
import { waysToPlay } from './waysToPlay';

interface ItemCardProps {
  item: BaseItemDto;
  /** For a list that gives all its cards the same. */
  shape?: CardShape;
  /** The playlist in which it is shown, and from which it can be taken. */
  playlist?: ShownPlaylist;
}

/** An item of the media server in a row, a grid or a list of results. Its marks change live. */
export const ItemCard = memo(({ item, shape, playlist }: ItemCardProps) => {
  const userData = useMarks(item);
  const pages = usePageStack();
  useEffect(() => rememberItem(item), [item]);
  const place = playlist && { id: playlist.id, place: playlist.readEntries().indexOf(item) };
  const streams = { playlist: place };
  const ways = isOpenedFirst(item) ? undefined : waysToPlay(item, userData, streams);
  const play = ways?.resume ?? ways?.start;
  const card = cardOf(item, shape, userData, place);
  const genrePicture = useGenrePicture(item);
  const download = useItemDownload(item);
  const isHere = download?.status === 'complete';
  const [change] = download && !isHere ? listDownloadActions(item) : [];
  return (
    <Card
      {...card}
      picture={genrePicture ?? card.picture}
      mark={isHere ? 'download_done' : card.mark}
      markText={isHere ? texts.availableOffline : undefined}
      transfer={change && { ring: <DownloadRing download={download!} name={item.name} />, change }}
      isCurrent={usePlayingMark(item)}
      taskProgress={useTaskProgress(item.id)}
      onPlay={play?.run}
      playText={play?.text()}
      renderActions={item.id && isPlayableItem(item) ? () => <MarkButtons item={item} /> : undefined}
      listMenu={item.id ? () => listItemActions(item, { userData, pages, playlist, streams }) : undefined}
    />
  );
});

/** What a folder or a book holds is chosen on its page. */
const isOpenedFirst = ({ type, collectionType }: BaseItemDto) =>
  type === 'folder' || type === 'book' || collectionType === 'playlists' || collectionType === 'books';

const MarkButtons = ({ item }: { item: BaseItemDto }) => (
  <>
    <PlayedButton item={item} isForPointer />
    <FavouriteButton item={item} isForPointer />
  </>
);
