import { join } from 'node:path';
import { expect, it } from 'vitest';
import { makeTestFolder } from '../src/storage/makeTestFolder';
import { createLibrary } from './player/createLibrary';
import { makeMedia } from './player/makeMedia';
import { prepareWindow } from './prepareWindow';
import { seeWindow } from './seeWindow';
import { addServer } from './servers/addServer';
import { signIn } from './servers/signIn';
import { startTestServer } from './servers/startTestServer';

it('opens for a launcher a window that plays, with or without a picture', async () => {
  const Path = await makeMedia(join(makeTestFolder(), 'Film.mkv'), 'testsrc2=s=320x180:r=10:d=600');
  const library = createLibrary(['Film', 'Next film'].map(Name => ({ Name, Path, seconds: 600 })));
  const server = await startTestServer({ library });
  const start = await prepareWindow();
  const page = await seeWindow(start().dataFolder);
  await addServer(page, server.address);
  await signIn(page);

  const queue = library.items.map(({ Id, Name }) => ({
    ...{ runtimeType: 'PlaybackItem', id: Id, title: Name, url: '', mediaSourceIndex: 0, subtitles: [] },
    ...{ isVideo: true, isAudio: false, reportProgress: true, item: { Id, Name, Type: 'Movie', MediaType: 'Video' } },
  }));
  const launch = (value: number, how = ['xr_control_only', '7']) => {
    const playbackState = { queue, currentItemIndex: 0, currentTimeNotifier: { value } };
    start(...how, JSON.stringify({ baseUrl: 'https://elsewhere.example', playbackState }));
  };
  const [controls] = await Promise.all([page.context().waitForEvent('page'), launch(120_000)]);
  launch(300_000); // while the window loads
  await controls!.getByText('05:03', { exact: true }).waitFor();
  launch(60_000); // again: the same window
  await controls!.getByText('01:03', { exact: true }).waitFor();
  expect(page.context().pages()).toHaveLength(2);

  await controls!.getByRole('button', { name: 'Close' }).click();
  await controls!.getByText('Nothing is playing').waitFor();

  const [film] = await Promise.all([page.context().waitForEvent('page'), launch(120_000, ['multi_window', '8'])]);
  await film!.getByText('02:03 / 10:00').waitFor();
});
