import { randomUUID } from 'node:crypto';
import { once } from 'node:events';
import { readdirSync, readFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it, onTestFinished } from 'vitest';
import { openPage } from './openPage';
import { openScreen } from './openScreen';
import { runApp } from './runApp';
import { startApp } from './startApp';
import { startProgram } from './startProgram';

const MARK = 'QUORVIN_TEST_RUN';

// This file runs itself: the run that is to be killed has the mark, and so has everything that it starts.
if (process.env[MARK]) {
  it('is at work', async () => {
    const page = await openPage();
    await page.goto(await startApp());
    runApp({ env: (await openScreen()).env });
    await new Promise(() => {});
  });
} else {
  it.each(['SIGTERM', 'SIGKILL'] as const)('leaves nothing behind after %s', async signal => {
    const mark = randomUUID();
    const run = startProgram('node_modules/.bin/vitest', ['run', 'tests/killedRun.test.ts'], { env: { [MARK]: mark } });
    onTestFinished(run.end);
    const hasWindow = () => countMarked(mark, `--user-data-dir=${join(tmpdir(), 'quorvin-')}`) > 0;
    await expect.poll(hasWindow).toBe(true); // the last thing that it starts

    run.process.kill(signal);
    await once(run.process, 'exit');
    await expect.poll(() => countMarked(mark)).toBe(0);
  });
}

/** How many processes of a run there are, by a part of their command line. */
function countMarked(mark: string, command = ''): number {
  const read = (id: string, file: string) => {
    try {
      return readFileSync(`/proc/${id}/${file}`, 'utf8');
    } catch {
      return ''; // it has just ended, or is another user's
    }
  };
  const ids = readdirSync('/proc').filter(name => Number(name) && name !== String(process.pid));
  return ids.filter(id => read(id, 'environ').includes(mark) && read(id, 'cmdline').includes(command)).length;
}
