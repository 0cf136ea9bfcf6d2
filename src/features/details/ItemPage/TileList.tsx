import type { ComponentProps } from 'react';
import { MediaRow } from '../../../ui/rows/MediaRow';
import styles from './TileList.module.css';

interface TileListProps {
  tiles: readonly Omit<ComponentProps<typeof MediaRow>, 'id'>[];
}

/** Rows that lead to other pages, in as many columns as there is room for. */
export const TileList = ({ tiles }: TileListProps) => (
  <ul className={styles.tiles}>
    {tiles.map((tile, index) => (
      // Left and Right lead on to the next column.
      <MediaRow key={`${tile.to}-${index}`} id={`${tile.to}-${index}`} data-line={undefined} {...tile} />
    ))}
  </ul>
);
