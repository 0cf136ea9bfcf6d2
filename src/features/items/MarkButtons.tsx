import type { BaseItemDto } from '../../api/jellyfin/models';
import { useUserData } from '../../session/userData';
import { IconButton } from '../../ui/controls/IconButton';
import { canBeMarkedPlayed } from './canBeMarkedPlayed';
import { favouriteAction, playedAction } from './listItemActions';
import { useWhole } from './useWhole';

interface MarkButtonProps {
  item: BaseItemDto;
  /** On a card, whose menu offers the keys the same. */
  isForPointer?: boolean;
}

export function FavouriteButton({ item, isForPointer }: MarkButtonProps) {
  const userData = useUserData(item);
  const { text, run } = favouriteAction(item, userData);
  const isOn = userData.isFavorite;
  return (
    <IconButton icon="favorite" mark="favourite" isOn={isOn} label={text()} onClick={run} {...reach(isForPointer)} />
  );
}

/** Nothing where the mark can't be told. */
export function PlayedButton({ item, isForPointer }: MarkButtonProps) {
  const { userData, files } = useWhole(item);
  if (!canBeMarkedPlayed(item, files)) return null;
  const { text, run } = playedAction(item, userData, files);
  const isOn = userData.played;
  return <IconButton icon="check" mark="played" isOn={isOn} label={text()} onClick={run} {...reach(isForPointer)} />;
}

const reach = (isForPointer?: boolean) => (isForPointer ? { 'data-skip': '', tabIndex: -1 } : {});
