import { type ReactNode, useMemo } from 'react';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { enterAt } from '../../../ui/focus';
import { useLayout } from '../../../ui/useLayout';
import {
  type ChosenStreams,
  DownloadButton,
  FavouriteButton,
  ItemMenuButton,
  ItemPlayButton,
  PlayedButton,
  versionOf,
} from '../../items';
import styles from './ActionRow.module.css';

interface ActionRowProps {
  item: BaseItemDto;
  streams?: ChosenStreams;
  canPlay: boolean;
  /** Gets the focus when the page opens. */
  isFirst: boolean;
  children?: ReactNode;
}

/** From the choices below, which stand further along, the keys lead to its play button too. */
const enter = enterAt('button');

/** What can be done with the item of a page. On a phone its play button floats in the corner, unless it would hide large words. */
export function ActionRow({ item, streams, canPlay, isFirst, children }: ActionRowProps) {
  const { isCompact, isEnlarged } = useLayout();
  const { mediaSourceIndex } = streams ?? {};
  const version = useMemo(() => versionOf(item, mediaSourceIndex), [item, mediaSourceIndex]);
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only leads the focus on
    <div
      className={styles.row}
      data-first={isFirst || undefined}
      onFocus={event => event.relatedTarget && enter(event)} // whoever comes back to the page stands where they were
    >
      {canPlay && (!isCompact || isEnlarged) && <ItemPlayButton item={item} streams={streams} />}
      {children}
      <span className={styles.icons}>
        <FavouriteButton item={item} />
        <PlayedButton item={item} />
        <DownloadButton item={version} />
        <ItemMenuButton item={item} version={version} streams={streams} />
      </span>
    </div>
  );
}
