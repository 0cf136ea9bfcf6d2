import { spawn } from 'node:child_process';
import { once } from 'node:events';

const PROGRAMS: { [platform: string]: [file: string, ...args: string[]] } = {
  darwin: ['open'],
  win32: ['rundll32', 'url.dll,FileProtocolHandler'],
};

/**
 * Shows a page of the web in the user's own browser, which outlives the app, or begins a mail in their mail program.
 * False where the system can't.
 */
export async function openWebPage(address: string): Promise<boolean> {
  const { protocol, href } = new URL(address);
  if (!/^(https?|mailto):$/.test(protocol)) return false; // the system would start other programs
  const [file, ...args] = PROGRAMS[process.platform] ?? ['xdg-open'];
  const program = spawn(file, [...args, href], { detached: true, stdio: 'ignore' });
  program.unref();
  const [exitCode] = await once(program, 'exit').catch(() => []);
  return exitCode === 0;
}
