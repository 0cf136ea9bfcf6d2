import { atom, createStore } from 'jotai';
import { expect, it, onTestFinished, vi } from 'vitest';
import { startSample } from '../../../sample/server/startSample';
import { sendFromTest } from '../../host/http/sendFromTest';
import type { ServerHint } from '../../platform/ServerSearch';
import { createProbe } from './createProbe';
import { createServerSearch } from './createServerSearch';

const probe = createProbe({
  sendRequest: sendFromTest,
  readClientInfo: () => ({ appVersion: '1.0.0', deviceId: 'device', deviceModel: 'Anna’s machine' }),
});

it('tells of each server once, and only of those that are there', async () => {
  const [attic, cellar] = [await startSample({ name: 'Attic' }), await startSample({ name: 'Cellar' })];
  for (const sample of [attic, cellar]) onTestFinished(sample.stop);
  cellar.misbehave({ version: '10.7.7' }); // whoever chooses it hears why it can't be used
  const places = [attic.address, attic.address.replace('127.0.0.1', 'localhost'), cellar.address, 'http://127.0.0.1:1'];
  const onFound = vi.fn();
  await searchAmong(places)(onFound, new AbortController().signal);
  expect(onFound.mock.calls.map(([{ name }]) => name).sort()).toEqual(['Attic', 'Cellar']);

  onFound.mockClear();
  await searchAmong(places)(onFound, AbortSignal.abort());
  expect(onFound).not.toHaveBeenCalled();
});

it('finds nobody when the host is lost', async () => {
  vi.spyOn(console, 'info').mockImplementation(() => {});
  const findServers = () => Promise.reject(new Error('The connection to Quorvin was lost'));
  const search = createServerSearch({ host: { findServers }, store: createStore(), metServerAtom: atom(), probe });
  await search(() => expect.unreachable(), new AbortController().signal);
});

function searchAmong(addresses: string[]) {
  const store = createStore();
  const metServerAtom = atom<ServerHint>();
  const findServers = async () => {
    for (const address of addresses) store.set(metServerAtom, { id: 'any', name: 'any', address });
  };
  return createServerSearch({ host: { findServers }, store, metServerAtom, probe });
}
