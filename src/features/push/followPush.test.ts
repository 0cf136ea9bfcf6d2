import type { PrimitiveAtom } from 'jotai';
import { expect, it, onTestFinished, vi } from 'vitest';
import { startBackend } from '../../../sample/backend/startBackend';
import { EMPTY_LIBRARY } from '../../../sample/catalogue/EMPTY_LIBRARY';
import { SampleClient } from '../../../sample/server/SampleClient';
import { startSample } from '../../../sample/server/startSample';
import { ask } from '../../api/ask';
import { backendOperations } from '../../api/backend/backendOperations';
import { clientInfoAtom } from '../../core/ClientInfo';
import { clientSettingsAtom, followPreferences } from '../../core/clientSettings';
import { store } from '../../core/host';
import { showNotice } from '../../core/notices';
import { Preferences, preferencesAtom } from '../../core/Preferences';
import { sendFromTest } from '../../host/http/sendFromTest';
import type { ServerSocketEvents } from '../../platform/ServerSockets';
import type { Account } from '../../session/Account';
import { accountAtom } from '../../session/accountAtom';
import { createTestAccount } from '../../session/testing/createTestAccount';
import { followPush, meetBackend, registerDevice } from '.';

vi.mock('../../core/sendRequest', async () => ({
  sendRequest: (await import('../../host/http/sendFromTest')).sendFromTest,
}));
vi.mock('../../core/notices', () => ({ showNotice: vi.fn(async () => true) }));
vi.mock('../../core/openServerSocket', async () => {
  const { WebSocket } = await import('ws');
  return {
    openServerSocket(address: string, { onMessage, onEnd }: ServerSocketEvents) {
      const socket = new WebSocket(address);
      socket.on('message', data => onMessage(String(data)));
      socket.on('error', () => {});
      socket.on('close', () => onEnd());
      return { send() {}, end: () => socket.close() };
    },
  };
});
vi.mock('../../session/accountAtom', async () => {
  const accountAtom = (await import('jotai')).atom();
  const { store } = await import('../../core/host');
  return { accountAtom, requireAccount: () => store.get(accountAtom) };
});

it('brings the news of a server to the device as long as its user wants notices', async () => {
  const { maker, findDevice } = await start();
  followPush();
  await expect.poll(findDevice).toMatchObject({ name: 'Attic', os: 'ANDROID' });
  expect(findDevice()).not.toHaveProperty('firebaseMessagingToken');

  await store.set(clientSettingsAtom, { systemNotices: true });
  await expect.poll(() => findDevice()?.firebaseMessagingToken).toMatch(/^\w{64}$/);
  const { backend } = await meetBackend();
  const { link = '' } = (await ask(backend, backendOperations.getServerLinkToUser))!;
  const tell = (Name: string) =>
    fetch(link, { method: 'POST', body: JSON.stringify({ Name, Overview: '<b>New</b>' }) });
  const readNotice = async () => {
    await tell('Low Tide'); // the channel may still be opening
    return vi.mocked(showNotice).mock.lastCall;
  };
  await expect.poll(readNotice).toMatchObject([{ title: 'Low Tide', text: '<b>New</b>' }]);

  await store.set(clientSettingsAtom, { systemNotices: false });
  await expect.poll(() => findDevice()?.firebaseMessagingToken).toBeUndefined();
  vi.mocked(showNotice).mockClear();
  expect((await tell('Harbour')).status).toBe(204);
  expect(showNotice).not.toHaveBeenCalled();
  expect(maker.received.filter(name => name === 'POST /device/new')).toHaveLength(3);
});

it("has one name for all devices of a user, and another one for another user's", async () => {
  const { maker, use } = await start();
  const readNames = () => [...maker.backend.devices.values()].map(({ rcuid }) => rcuid);
  await Promise.all([registerDevice(), registerDevice()]);
  store.set(clientInfoAtom, info => info && { ...info, deviceId: 'cellar' });
  await registerDevice();
  expect(new Set(readNames()).size).toBe(1);
  await use('ben');
  await registerDevice();
  expect(new Set(readNames()).size).toBe(2);
});

it('asks again where the server fails the first question about a new user', async () => {
  const { findDevice } = await start();
  const account = store.get(accountAtom)!;
  const send = vi.fn(account.server.send).mockRejectedValueOnce(new Error('Made twice'));
  store.set(accountAtom as PrimitiveAtom<Account>, { ...account, server: { ...account.server, send } });
  await registerDevice();
  expect(findDevice()).toMatchObject({ name: 'Attic' });
});

async function start() {
  vi.stubGlobal('document', { hasFocus: () => false });
  const [maker, sample] = await Promise.all([startBackend(), startSample({ library: EMPTY_LIBRARY })]);
  onTestFinished(async () => void (await Promise.all([maker.stop(), sample.stop()])));
  const preferences = await Preferences.load({ loadPreferences: async () => ({}), storePreference: async () => {} });
  store.set(preferencesAtom, preferences);
  followPreferences(store, preferences, { isTv: false, isXrHeadset: false });
  const addresses = { backendAddress: maker.address, pushAddress: `${maker.address}/push` };
  store.set(clientInfoAtom, { deviceId: 'attic', deviceModel: 'Attic', ...addresses } as never);
  const use = async (name: string) => {
    const client = new SampleClient(sample.address);
    await client.signIn(name);
    const { Id: userId } = (await (await client.ask('GET /Users/Me')).json()) as { Id: string };
    store.set(accountAtom as PrimitiveAtom<Account>, { ...createTestAccount(client, sendFromTest), userId });
  };
  await use('anna');
  return { maker, use, findDevice: () => maker.backend.devices.get('attic') };
}
