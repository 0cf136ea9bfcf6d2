import { SampleClient } from '../../../sample/server/SampleClient';
import { Core } from '../../../src/host/player/core';
import { OPTIONS } from '../../../src/host/player/engine';
import { Pictures } from '../../../src/host/player/pictures';

const SIZE = { width: 1440, height: 810 };
const INSIDE_LAMP = SIZE.width * 20 + 20;

/**
 * Milliseconds that the server and libmpv need by themselves until the first picture of a film is drawn. It has a process
 * of its own, as sound libraries print whatever they miss.
 */
async function timeStart(client: SampleClient, filmId: string): Promise<number> {
  const core = new Core(OPTIONS, event => {
    if (event.type === 'opening') event.proceed();
    if (event.type === 'end') throw new Error(event.error);
  });
  let pictures: Pictures | undefined;
  const hasPicture = new Promise<void>(resolve => {
    pictures = new Pictures(core.handle, SIZE, () => {
      if (pictures!.draw().pixels[INSIDE_LAMP]! > 128) resolve();
    });
  });
  const startedAt = performance.now();
  await (await client.ask(`POST /Items/${filmId}/PlaybackInfo`)).json();
  await core.command('loadfile', {
    url: `${client.address}/Videos/${filmId}/stream.mkv?Static=true&mediaSourceId=${filmId}`,
  });
  await hasPicture;
  const ms = performance.now() - startedAt;
  pictures!.free();
  core.destroy();
  return ms;
}

const [address = '', filmId = ''] = process.argv.slice(2);
const client = new SampleClient(address);
await client.signIn();
process.send!(await timeStart(client, filmId));
process.exit();
