import { expect, it, onTestFinished } from 'vitest';
import { EMPTY_LIBRARY } from '../../../sample/catalogue/EMPTY_LIBRARY';
import { SampleClient } from '../../../sample/server/SampleClient';
import { startSample } from '../../../sample/server/startSample';
import { ask } from '../../api/ask';
import { operations } from '../../api/jellyfin/operations';
import { sendFromTest } from '../../host/http/sendFromTest';
import { createTestAccount } from '../testing/createTestAccount';
import { tellCapabilities } from './tellCapabilities';

it('lets other apps know what this one can do', async () => {
  const sample = await startSample({ library: EMPTY_LIBRARY });
  onTestFinished(sample.stop);
  const user = new SampleClient(sample.address);
  await user.signIn();
  const { server } = createTestAccount(user, sendFromTest);

  await tellCapabilities(server, new AbortController().signal);
  const [session] = (await ask(server, operations.getSessions, { deviceId: user.deviceId })) ?? [];
  expect(session).toMatchObject({ playableMediaTypes: ['audio', 'video'], supportsMediaControl: true });
  const commands = session!.capabilities!.supportedCommands!;
  expect([commands.length, ...commands.slice(0, 4)]).toEqual([33, 'moveUp', 'moveDown', 'moveLeft', 'moveRight']);
});
