import { ask } from '../../api/ask';
import { backendOperations } from '../../api/backend/backendOperations';
import { createBackendClient } from '../../api/backend/createBackendClient';
import type { ApiClient } from '../../api/http/createApiClient';
import { operations } from '../../api/jellyfin/operations';
import { makeToken } from '../../common/makeToken';
import { takeTurns } from '../../common/takeTurns';
import { clientInfoAtom } from '../../core/ClientInfo';
import { store } from '../../core/host';
import { sendRequest } from '../../core/sendRequest';
import type { Account } from '../../session/Account';
import { requireAccount } from '../../session/accountAtom';

interface Settings {
  CustomPrefs?: Record<string, string> | null;
}

/** Else two that ask at once would make two names. */
const inOrder = takeTurns();

/** Tells the backend of this device. Without a token it sends no messages here. */
export async function registerDevice(pushToken?: string): Promise<void> {
  const { deviceModel: name, deviceId } = store.get(clientInfoAtom)!;
  const { backend, rcuid } = await meetBackend();
  const os = 'ANDROID'; // so do all devices of this app, whatever they run on
  const body = { name, rcuid, os, deviceId, firebaseMessagingToken: pushToken } as const;
  await ask(backend, backendOperations.registerDevice, { body });
}

/** The backend, which knows the current user by a secret name. */
export async function meetBackend(): Promise<{ backend: ApiClient; rcuid: string }> {
  const address = store.get(clientInfoAtom)?.backendAddress;
  if (!address) throw new Error('No backend is set');
  const account = requireAccount();
  const rcuid = await inOrder(() => nameUser(account, address));
  return { backend: createBackendClient({ address, sendRequest, token: rcuid }), rcuid };
}

/** The name lies with the user's settings on their server, for all their devices. Each backend has one of its own. */
async function nameUser({ server, userId }: Account, backendAddress: string): Promise<string> {
  const key = `userOf ${new URL(backendAddress).host}`;
  const read = () => ask(server, operations.getDisplayPreferences, { userId });
  // When two ask at once for those of a new user, the server makes them twice, and fails one.
  const settings = (await read().catch(read)) as Settings;
  const known = settings.CustomPrefs?.[key];
  if (known) return known;
  const name = makeToken();
  const body = { ...settings, CustomPrefs: { ...settings.CustomPrefs, [key]: name } };
  await ask(server, operations.updateDisplayPreferences, { userId, body });
  return name;
}
