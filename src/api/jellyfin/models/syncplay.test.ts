import { expect, it } from 'vitest';
import { SyncPlayGroupUpdateCommandMessage as Message } from '.';

it.each([
  ['GroupJoined', '{"GroupId":"g","Type":"GroupJoined","Data":{"GroupName":"Film night","State":"Idle"}}'],
  ['UserLeft', '{"GroupId":"g","Type":"UserLeft","Data":"ada"}'],
])('reads and writes the news of a group by its kind: %s', (is, update) => {
  const json = `{"Data":${update},"MessageType":"SyncPlayGroupUpdate"}`;
  const message = Message.read(JSON.parse(json));
  expect(message.data?.is).toBe(is);
  expect(JSON.stringify(Message.write(message))).toBe(json);
});
