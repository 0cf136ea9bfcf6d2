import { memo } from 'react';
import { ticksToMilliseconds } from '../../common/ticks';
import { act } from '../../downloads/act';
import { playDownloads } from '../../downloads/playDownloads';
import { texts } from '../../l10n';
import { locationOf } from '../../pages';
import { Card, type CardShape } from '../../ui/cards';
import { formatDurationInWords } from '../../ui/formatDurationInWords';
import { deleteDownloadAction, iconOf, playTextOf, usePlayingMark } from '../items';
import type { DownloadGroup } from './groupDownloads';
import { openDownload } from './openDownload';
import { pictureOfDownload } from './pictureOfDownload';
import { titleOf } from './titleOf';
import { usePlayedPercent } from './usePlayedPercent';
import { useSize } from './useSize';

interface DownloadCardProps {
  group: DownloadGroup;
  shape: CardShape;
}

/** A film, a book, or all that is here of a series or an album. */
export const DownloadCard = memo(({ group, shape }: DownloadCardProps) => {
  const { head, members, isSingle } = group;
  const [first] = members;
  const itemIds = members.map(({ item }) => item.id ?? '');
  const playedPercent = usePlayedPercent(head);
  const size = useSize(members);
  const play = () => act(playDownloads(itemIds));
  const canPlay = isSingle || head.type === 'musicAlbum';
  return (
    <Card
      id={head.id ?? ''}
      title={titleOf(head)}
      subtitle={[lengthOf(group), size].filter(Boolean).join(' - ')}
      picture={pictureOfDownload(first!, 'primary', head.type === 'musicAlbum' ? first!.item : head)}
      icon={iconOf(head.type)}
      shape={shape}
      to={isSingle ? undefined : locationOf('downloadsDetails', { itemIds })}
      onOpen={isSingle ? () => void openDownload(first!, itemIds.slice(1)) : undefined}
      isCurrent={usePlayingMark(head)}
      mark={isSingle ? undefined : members.length}
      progress={isSingle ? playedPercent : undefined}
      onPlay={canPlay ? play : undefined}
      playText={playTextOf(head)}
      listMenu={() => [
        ...(canPlay ? [{ text: () => playTextOf(head), icon: 'play_arrow', run: play } as const] : []),
        deleteDownloadAction(titleOf(head), itemIds),
      ]}
      hasMenuButton
    />
  );
}, isSame);

function lengthOf({ head, members, isSingle }: DownloadGroup): string {
  if (!isSingle) return head.type === 'series' ? texts.episodeCount(members.length) : texts.trackCount(members.length);
  const { type, runTimeTicks = 0 } = head;
  return type === 'book' ? '' : formatDurationInWords(ticksToMilliseconds(runTimeTicks)).trim();
}

/** All are grouped anew with each one that comes, and most stay as they were. */
function isSame({ group: { members } }: DownloadCardProps, { group: next }: DownloadCardProps): boolean {
  return members.length === next.members.length && members.every((member, index) => member === next.members[index]);
}
