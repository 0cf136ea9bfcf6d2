import { expect, it } from 'vitest';
import { OutboundWebSocketMessage } from '../../api/jellyfin/models';
import { followOrders } from './followOrders';

it('does what another device says to the film that it has just chosen, not to the one before', async () => {
  const done: string[] = [];
  let begin = () => {};
  const obey = followOrders({
    async play({ itemIds }) {
      await new Promise<void>(resolve => (begin = resolve));
      done.push(`play ${itemIds}`);
    },
    forget: () => done.push('forget'),
    followCommand: message => done.push(message.is === 'Playstate' ? message.value.data!.command! : message.is),
  });
  const hear = async (MessageType: string, Data: object) => {
    obey(OutboundWebSocketMessage.read({ MessageType, Data }));
    await new Promise(resolve => setTimeout(resolve));
  };
  const choose = (id: string) => hear('Play', { ItemIds: [id.repeat(32)], PlayCommand: 'PlayNow' });
  const say = (Command: string) => hear('Playstate', { Command });
  const show = () => hear('GeneralCommand', { Name: 'DisplayMessage', Arguments: { Text: 'Dinner' } });

  await choose('a');
  await say('Seek');
  await say('Pause');
  await show();
  expect(done.splice(0)).toEqual(['GeneralCommand']);
  begin();
  await say('Unpause');
  expect(done).toEqual([`play ${'a'.repeat(32)}`, 'seek', 'pause', 'unpause']);

  await choose('b');
  await say('Pause');
  await say('Stop'); // at once, whatever the server does
  expect(done.slice(4)).toEqual(['forget', 'stop']);
  begin();
  await say('NextTrack');
  expect(done.slice(6)).toEqual([`play ${'b'.repeat(32)}`, 'nextTrack']);
});
