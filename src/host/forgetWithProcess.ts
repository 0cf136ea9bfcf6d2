import { spawn } from 'node:child_process';

/** Its input closes with the process that has started it. The browser, which ends then too, may write a little longer. */
const KEEPER = `
  const forget = () => require('fs').rmSync(process.argv[1], { recursive: true, force: true, maxRetries: 10 });
  process.stdin.resume().on('close', () => setTimeout(forget, 1000));
`;

/** Removes the folder when this process ends, also when it is killed. */
export function forgetWithProcess(folder: string): void {
  spawn(process.execPath, ['-e', KEEPER, folder], { detached: true, stdio: ['pipe', 'ignore', 'ignore'] }).unref();
}
