import { ask } from '../../../api/ask';
import type { BaseItemDto, MediaSourceInfo } from '../../../api/jellyfin/models';
import { operations } from '../../../api/jellyfin/operations';
import { listAdditionalParts } from '../../../playback/queue/listAdditionalParts';
import type { Account } from '../../../session/Account';

/** All files behind an item: its versions, and the further parts of a film. Each is an item of its own to the server. */
export async function listSources(
  account: Account,
  { id = '' }: BaseItemDto,
  signal?: AbortSignal,
): Promise<readonly MediaSourceInfo[]> {
  const { server, userId } = account;
  const item = (await ask(server, operations.getItem, { itemId: id, userId }, signal)) ?? {};
  const parts = (item.partCount ?? 1) > 1 ? await listAdditionalParts(account, item) : [];
  return [item, ...parts].flatMap(({ mediaSources = [] }) => mediaSources);
}
