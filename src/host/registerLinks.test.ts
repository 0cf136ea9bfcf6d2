import { expect, it } from 'vitest';
import { describeApp } from './registerLinks';

it.each([
  [['/usr/bin/node', '/home/mira/quorvin/start.js'], '/usr/bin/node /home/mira/quorvin/start.js %u'],
  [
    ['/usr/bin/node', '/home/mira/My 100% "$apps"/start.js'],
    String.raw`/usr/bin/node "/home/mira/My 100%% \\"\\$apps\\"/start.js" %u`,
  ],
])('tells the desktop how to start %j', (command, line) => {
  expect(describeApp(command)).toContain(`\nExec=${line}\n`);
});
