/*
 * Starts the built sample server as a child process, cuts the channel to it and expects that it
 * kills itself.
 */
import { fork } from 'node:child_process';
import { once } from 'node:events';
import { expect, it, onTestFinished } from 'vitest';
import { makeTestFolder } from '../src/storage/makeTestFolder';

it.each(['at once', 'while it makes films'])('ends with the app that has started it, also %s', async moment => {
  const args = ['--port', '0', '--folder', makeTestFolder()];
  // Detached, it leads a process group of its own, so killing that group spares the test runner.
  const server = fork('dist/sample/main.js', args, { detached: true, stdio: ['ignore', 'pipe', 'inherit', 'ipc'] });
  onTestFinished(() => void server.kill('SIGKILL'));
  if (moment !== 'at once') await once(server.stdout!, 'data');
  server.disconnect(); // as when the app is gone
  const [, signal] = await once(server, 'exit');
  expect(signal).toBe('SIGKILL');
});
