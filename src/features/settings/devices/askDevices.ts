import { ask } from '../../../api/ask';
import type { ApiClient } from '../../../api/http/createApiClient';
import type { DeviceInfoDto } from '../../../api/jellyfin/models';
import { operations } from '../../../api/jellyfin/operations';

export interface Device extends DeviceInfoDto {
  id: string;
  userNames: readonly string[];
}

/** A server lists a device once for each user who has signed in with it, though it is renamed and deleted as one. */
export async function askDevices(server: ApiClient, signal: AbortSignal): Promise<readonly Device[]> {
  const { items = [] } = (await ask(server, operations.getDevices, {}, signal)) ?? {};
  const devices = new Map<string, Device>();
  for (const { id, lastUserName, ...device } of items) {
    if (!id) continue; // nothing could be done with it
    const known = devices.get(id);
    const userNames = [...(known?.userNames ?? []), ...(lastUserName ? [lastUserName] : [])];
    devices.set(id, { ...(known ?? device), id, userNames });
  }
  return [...devices.values()];
}
