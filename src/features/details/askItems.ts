import type { BaseItemDto } from '../../api/jellyfin/models';
import { askPart, type ItemsQuery } from './askPart';

/** What the current server has for the current user. */
export async function askItems(query: ItemsQuery, signal: AbortSignal): Promise<readonly BaseItemDto[]> {
  return (await askPart(query, signal)).items;
}
