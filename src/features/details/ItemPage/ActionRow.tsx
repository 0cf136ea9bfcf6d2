import { useAtomValue } from 'jotai';
import type { ReactNode } from 'react';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { texts } from '../../../l10n';
import { IconButton } from '../../../ui/common/controls/IconButton';
import { Menu } from '../../../ui/common/controls/Menu';
import { usePageStack } from '../../../ui/common/PageStack';
import { useLayout } from '../../../ui/common/useLayout';
import {
  type ChosenStreams,
  FavouriteButton,
  ItemPlayButton,
  isPlayableItem,
  listItemActions,
  PlayedButton,
  playItemsAtom,
} from '../../items';
import { useUserData } from '../../items/userData';
import styles from './ActionRow.module.css';

interface ActionRowProps {
  item: BaseItemDto;
  streams?: ChosenStreams;
  canPlay: boolean;
  children?: ReactNode;
}

/** What can be done with the item of a page. On a phone its play button floats in the corner. */
export function ActionRow({ item, streams, canPlay, children }: ActionRowProps) {
  const { isCompact } = useLayout();
  const userData = useUserData(item);
  const playItems = useAtomValue(playItemsAtom);
  const { navigateToRoute } = usePageStack();
  return (
    <div className={styles.row}>
      {canPlay && !isCompact && <ItemPlayButton item={item} streams={streams} />}
      {children}
      <span className={styles.icons}>
        <FavouriteButton item={item} />
        {isPlayableItem(item) && <PlayedButton item={item} />}
        <Menu label={texts.more} actions={listItemActions(item, { userData, playItems, navigateToRoute })}>
          {opener => <IconButton icon="more_vert" label={texts.more} {...opener} />}
        </Menu>
      </span>
    </div>
  );
}
