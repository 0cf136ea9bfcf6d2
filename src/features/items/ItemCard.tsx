import { memo } from 'react';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { Card, type CardShape } from '../../ui/common/art';
import { cardOf } from './cardOf';

interface ItemCardProps {
  item: BaseItemDto;
  /** For a list that gives all its cards the same. */
  shape?: CardShape;
}

/** An item of the media server in a row, a grid or a list of results. */
export const ItemCard = memo(({ item, shape }: ItemCardProps) => <Card {...cardOf(item, shape)} />);
