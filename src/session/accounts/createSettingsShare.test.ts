import { expect, it, onTestFinished } from 'vitest';
import { EMPTY_LIBRARY } from '../../../sample/catalogue/EMPTY_LIBRARY';
import { SampleClient } from '../../../sample/server/SampleClient';
import { startSample } from '../../../sample/server/startSample';
import { createApiClient } from '../../api/http/createApiClient';
import { Preferences } from '../../core/Preferences';
import { createSettingsShare } from './createSettingsShare';

const ANNA = '5be39e1a6d0c4b06a5f9b6a3a1f0c7d1';
const PLACE = `/DisplayPreferences/clientSettings?userId=${ANNA}&client=Quorvin`;

it('changes one setting and leaves the rest on the server as it is', async () => {
  const { client, preferences, share } = await openShare();
  await client.ask(`POST ${PLACE}`, { SortBy: 'Random', CustomPrefs: { locale: 'fr', ofAnotherApp: 'x' } });
  expect(await share.fetch(new AbortController().signal)).toMatchObject({ locale: 'fr' });

  await preferences.store('forceDirectPlaySettingsKey', true);
  await share.sendChanges();
  expect(await readSettings(client)).not.toHaveProperty('CustomPrefs.forceDirectPlay');

  await preferences.store('theme', 'light');
  await share.sendChanges();
  await preferences.store('theme', 'dark');
  const sending = share.sendChanges();
  await preferences.store('theme', 'light');
  await Promise.all([sending, share.sendChanges()]);
  const CustomPrefs = { locale: 'fr', ofAnotherApp: 'x', forceDirectPlay: 'true', themeMode: 'light' };
  expect(await readSettings(client)).toMatchObject({ SortBy: 'Random', CustomPrefs });
});

it('leaves what another device has changed since then', async () => {
  const { client, preferences, share } = await openShare();
  await preferences.store('locale', 'en');
  await share.sendChanges();
  await client.ask(`POST ${PLACE}`, { CustomPrefs: { locale: 'de' } });
  await preferences.store('theme', 'light');
  await share.sendChanges();
  expect(await readSettings(client)).toMatchObject({ CustomPrefs: { locale: 'de', themeMode: 'light' } });
});

it('tells what the server lacks, but not what is chosen before its answer, and sends nothing that nobody has chosen', async () => {
  const { client, preferences, share } = await openShare();
  const fetching = share.fetch(new AbortController().signal);
  await preferences.store('theme', 'light');
  const names = Object.keys(await fetching);
  expect(names).toContain('locale');
  expect(names).not.toContain('themeMode');

  await share.take('locale', 'fr');
  await share.sendChanges();
  expect(await readSettings(client)).toMatchObject({ CustomPrefs: { themeMode: 'light' } });
  expect(await readSettings(client)).not.toHaveProperty('CustomPrefs.locale');
  await preferences.store('locale', 'de');
  await share.sendChanges();
  await preferences.store('locale', 'fr');
  await share.sendChanges();
  expect(await readSettings(client)).toMatchObject({ CustomPrefs: { locale: 'fr' } });
});

it('sends nothing while it cannot read what is there, and then all of it, also after a new start', async () => {
  const { sample, client, preferences, share, restart } = await openShare();
  sample.received.length = 0;
  sample.misbehave({ status: 500 });
  await preferences.store('theme', 'light');
  await expect(share.sendChanges()).rejects.toThrow('500');
  expect(sample.received.map(({ method }) => method)).not.toContain('POST');

  sample.misbehave({});
  await preferences.store('locale', 'de');
  await share.sendChanges();
  expect(await readSettings(client)).toMatchObject({ CustomPrefs: { themeMode: 'light', locale: 'de' } });

  sample.misbehave({ status: 500 });
  await preferences.store('locale', 'fr');
  await expect(share.sendChanges()).rejects.toThrow('500');
  sample.misbehave({});
  const next = restart();
  expect(await next.fetch(new AbortController().signal)).not.toHaveProperty('locale');
  await next.sendRest();
  expect(await readSettings(client)).toMatchObject({ CustomPrefs: { themeMode: 'light', locale: 'fr' } });
  expect(await restart().fetch(new AbortController().signal)).toHaveProperty('locale', 'fr');
});

it('loses nothing when two devices change something at the same moment', async () => {
  const { client, connect, answered } = await openShare();
  const haveBothRead = () => expect.poll(() => answered.length).toBeGreaterThan(1);
  const [phone, computer] = [await connect(haveBothRead), await connect(haveBothRead)];
  await phone.preferences.store('theme', 'light');
  await computer.preferences.store('locale', 'de');
  await Promise.all([phone.share.sendChanges(), computer.share.sendChanges()]);
  expect(answered).toEqual(['GET', 'GET', 'POST', 'POST']);

  const both = { CustomPrefs: { themeMode: 'light', locale: 'de' } };
  await expect.poll(() => readSettings(client)).toMatchObject(both);
});

it('sends again at the next start what another device has overwritten after the last one', async () => {
  const { client, preferences, share, restart } = await openShare();
  const older = { CustomPrefs: { themeMode: 'dark', locale: 'en' } };
  await client.ask(`POST ${PLACE}`, older);
  await preferences.store('theme', 'light');
  await preferences.store('locale', 'de');
  await share.sendChanges();
  await client.ask(`POST ${PLACE}`, { CustomPrefs: { ...older.CustomPrefs, locale: 'fr' } });

  const next = restart();
  const news = await next.fetch(new AbortController().signal);
  expect(news).toMatchObject({ locale: 'fr' }); // somebody has chosen that
  expect(news).not.toHaveProperty('themeMode');
  await next.sendRest();
  expect(await readSettings(client)).toMatchObject({ CustomPrefs: { themeMode: 'light', locale: 'fr' } });
});

it('goes on where what it has kept for the next start is damaged', async () => {
  const { preferences, restart } = await openShare();
  await preferences.store(`_user_unchecked_${ANNA}`, '{"now"');
  expect(restart).not.toThrow();
});

async function openShare() {
  const sample = await startSample({ library: EMPTY_LIBRARY });
  onTestFinished(sample.stop);
  const client = new SampleClient(sample.address);
  await client.signIn();
  const answered: string[] = [];
  /** Another device of the same user. */
  const connect = async (beforeWriting?: () => Promise<unknown>) => {
    const server = createApiClient({
      address: sample.address,
      connectTimeoutMs: 10_000,
      readTimeoutMs: 10_000,
      hooks: [],
      async sendRequest({ method, url, body }) {
        if (method === 'POST') await beforeWriting?.();
        const path = url.slice(sample.address.length);
        const answer = await client.ask(`${method} ${path}`, body && JSON.parse(String(body)));
        answered.push(method);
        return answer;
      },
    });
    const preferences = await Preferences.load({ loadPreferences: async () => ({}), storePreference: async () => {} });
    const restart = () => createSettingsShare(server, ANNA, preferences);
    return { preferences, share: restart(), restart };
  };
  return { sample, client, connect, answered, ...(await connect()) };
}

const readSettings = async (client: SampleClient) => (await client.ask(`GET ${PLACE}`)).json();
