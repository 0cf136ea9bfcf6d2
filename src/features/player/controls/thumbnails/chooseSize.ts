import type { BaseItemDto, TrickplayInfo } from '../../../../api/jellyfin/models';
import { chooseWidth } from './chooseWidth';

export function chooseSize({ trickplay }: BaseItemDto, sourceId: string): TrickplayInfo | undefined {
  const sizes = Object.values(trickplay?.[sourceId] ?? {}).filter(size => size !== null);
  const width = chooseWidth(sizes.map(size => size.width ?? 0));
  return sizes.find(size => (size.width ?? 0) === width);
}
