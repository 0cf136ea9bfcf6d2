import { useAtomValue } from 'jotai';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { FloatingPlayButton, PlayButton } from '../../ui/common/controls/PlayButton';
import { playItemsAtom } from './playItems';
import { type ChosenStreams, waysToPlay } from './waysToPlay';

interface ItemPlayButtonProps {
  item: BaseItemDto;
  /** On a phone, where it stays in the corner while the page scrolls. */
  isFloating?: boolean;
  streams?: ChosenStreams;
}

/** Nothing, for what can't be played. */
export function ItemPlayButton({ item, isFloating, streams }: ItemPlayButtonProps) {
  const ways = waysToPlay(item, item.userData, useAtomValue(playItemsAtom), streams);
  if (!ways) return null;
  const { resume, start, shuffle } = ways;
  const main = resume ?? start;
  const hasMore = resume || item.type === 'collectionFolder';
  // On a phone they are all there is; elsewhere the first of them stands on the button itself.
  const choices = isFloating ? [resume, start, shuffle] : [start, resume, shuffle];
  const actions = hasMore ? choices.filter(way => way !== undefined) : [];
  const Button = isFloating ? FloatingPlayButton : PlayButton;
  return <Button label={main.text()} actions={actions} onClick={main.run} />;
}
