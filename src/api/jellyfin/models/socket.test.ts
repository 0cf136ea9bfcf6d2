import { expect, it } from 'vitest';
import { GroupUpdate, InboundWebSocketMessage, OutboundWebSocketMessage, WebSocketMessage } from './socket';

it('reads the same word as another message in each direction', () => {
  const json = { MessageId: 'm', MessageType: 'KeepAlive' };
  expect(OutboundWebSocketMessage.read(json).value).toEqual({ messageId: 'm', messageType: 'keepAlive' });
  expect(InboundWebSocketMessage.read(json).value).toEqual({ messageType: 'keepAlive' });
});

it.each([
  { union: OutboundWebSocketMessage, json: { Data: { Guid: 'g' }, MessageType: 'PackageInstalling' } },
  { union: GroupUpdate, json: { GroupId: 'g', Type: 'UserLeft', Data: 'Ada' } },
  { union: GroupUpdate, json: { GroupId: 'g', Type: 'GroupJoined', Data: { GroupName: 'Friday' } } },
])('$union.name keeps all of $json', ({ union, json }) => {
  expect(union.write(union.read(structuredClone(json)) as never)).toEqual(json);
});

it.each([
  { union: OutboundWebSocketMessage, json: { MessageType: 'SessionsStart' } },
  { union: OutboundWebSocketMessage, json: { MessageType: 'keepAlive' } },
  { union: InboundWebSocketMessage, json: { MessageType: 'Sessions' } },
  { union: WebSocketMessage, json: { MessageType: 'OutboundWebSocketMessage' } },
  { union: GroupUpdate, json: { Type: 'CreateGroupDenied' } },
  { union: GroupUpdate, json: { Type: 'PlayQueue', Data: 'not a queue' } },
])('$union.name refuses $json', ({ union, json }) => {
  expect(() => union.read(json)).toThrow(/^Deserializing to/);
});
