import type { BaseItemDto } from '../../api/jellyfin/models';
import type { ChosenStreams } from '../../playback/PlayItemsIntent';
import { FloatingPlayButton, PlayButton } from '../../ui/controls/PlayButton';
import { useWhole } from './useWhole';
import { waysToPlay } from './waysToPlay';

interface ItemPlayButtonProps {
  item: BaseItemDto;
  /** On a phone, where it stays in the corner while the page scrolls. */
  isFloating?: boolean;
  streams?: ChosenStreams;
  about?: string;
}

/** Nothing, for what can't be played. */
export function ItemPlayButton({ item, isFloating, streams, about }: ItemPlayButtonProps) {
  const ways = waysToPlay(item, useWhole(item).userData, streams);
  if (!ways) return null;
  const { resume, start, trailer } = ways;
  const shuffle = item.type === 'collectionFolder' ? ways.shuffle : undefined;
  const main = resume ?? start;
  const hasMore = resume || shuffle || trailer;
  // On a phone they are all there is; elsewhere the first of them stands on the button itself.
  const choices = [...(isFloating ? [resume, start] : [start, resume]), shuffle, trailer];
  const actions = hasMore ? choices.filter(way => way !== undefined) : [];
  const Button = isFloating ? FloatingPlayButton : PlayButton;
  return <Button label={main.text()} actions={actions} about={about} onClick={main.run} />;
}
