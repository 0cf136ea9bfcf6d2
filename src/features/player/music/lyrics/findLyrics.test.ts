import { expect, it } from 'vitest';
import { createBackendClient } from '../../../../api/backend/createBackendClient';
import { BaseItemDto } from '../../../../api/jellyfin/models';
import { createTestAccount } from '../../../../session/testing/createTestAccount';
import { findLyrics } from './findLyrics';

const SONG = BaseItemDto.read({
  ...{ Id: 'harbour', Name: 'Harbour', Type: 'Audio', AlbumArtist: 'Ada', Album: 'Night Ferry' },
  RunTimeTicks: 2_459_000_000,
});
const FILE = '[ti:Harbour]\n[00:01.00]Hold\n[00:02.50]on';

it('takes what the media server has, and asks nobody else', async () => {
  const lyrics = [{ Start: 12_345_678, Text: 'Hold' }, { Text: 'on' }, { Start: 30_000_000 }];
  const { words, asked } = await find({ server: { Lyrics: lyrics } });
  expect(words).toEqual([
    { seconds: 1.234, text: 'Hold' },
    { seconds: 0, text: 'on' },
    { seconds: 3, text: '' },
  ]);
  expect(asked).toEqual([]);
});

it.each([
  ['has none', { Lyrics: [] }],
  ['knows nothing of it', 404],
  ['sends something else', { Lyrics: [{ Start: 'soon' }] }],
])('asks the backend where the server %s', async (_, server) => {
  const { words, asked } = await find({ server, backend: { synced: true, lyrics: FILE } });
  expect(words.map(({ text }) => text)).toEqual(['Hold', 'on']);
  expect(asked).toEqual([
    'https://backend.example/music/lyrics?artistName=Ada&trackName=Harbour&albumName=Night+Ferry&duration=245',
  ]);
});

it.each([
  ['that has no times', { synced: false, lyrics: FILE }],
  ['that is no LRC file', { synced: true, lyrics: 'Hold on' }],
  ['that is empty', {}],
])('shows nothing of an answer %s', async (_, backend) => {
  expect((await find({ server: 404, backend })).words).toEqual([]);
});

it('shows as much of endless lyrics as a page can bear', async () => {
  const lyrics = Array(50_000).fill({ Start: 1, Text: 'la' });
  const { words } = await find({ server: { Lyrics: [{ Start: 1, Text: 'la '.repeat(500_000) }, ...lyrics] } });
  expect(JSON.stringify(words).length).toBeLessThan(100_000);
});

async function find({ server: answer, backend = {} }: { server: object | number; backend?: object }) {
  const asked: string[] = [];
  const signedIn = { address: 'https://music.example', deviceId: 'pc', token: 't0ken' };
  const { server } = createTestAccount(signedIn, async () =>
    typeof answer === 'number' ? new Response(null, { status: answer }) : Response.json(answer),
  );
  const client = createBackendClient({
    address: 'https://backend.example',
    async sendRequest({ url }) {
      asked.push(url);
      return Response.json(backend);
    },
  });
  const words = await findLyrics(SONG, { server, backend: client, log() {} });
  return { words, asked };
}
