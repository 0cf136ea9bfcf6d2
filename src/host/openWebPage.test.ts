import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, it, onTestFinished, vi } from 'vitest';
import { makeTestFolder } from '../storage/makeTestFolder';
import { openWebPage } from './openWebPage';

it.runIf(process.platform === 'linux')('opens pages of the web and mails outside, and nothing else', async () => {
  const folder = makeTestFolder();
  const opened = join(folder, 'opened');
  vi.stubEnv('PATH', folder);
  onTestFinished(() => void vi.unstubAllEnvs());
  expect(await openWebPage('https://films.example/')).toBe(false); // there is no such program

  writeFileSync(join(folder, 'xdg-open'), `#!/bin/sh\necho "$@" > '${opened}'\n`, { mode: 0o700 });
  expect(await openWebPage('file:///etc/hosts')).toBe(false);
  expect(existsSync(opened)).toBe(false);
  expect(await openWebPage("https://films.example/a b?c='d'&e=$HOME")).toBe(true);
  expect(readFileSync(opened, 'utf8')).toBe('https://films.example/a%20b?c=%27d%27&e=$HOME\n');
  expect(await openWebPage('mailto:ada@films.example')).toBe(true);
});
