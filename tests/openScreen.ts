import { once } from 'node:events';
import type { Readable } from 'node:stream';
import { startProgram } from './startProgram';

export type Screen = {
  /** What a program needs to open its window here. */
  env: NodeJS.ProcessEnv;
  end(): Promise<void>;
};

/** The user's screen, or on a machine without any a screen that lies in memory. */
export async function openScreen(): Promise<Screen> {
  const { DISPLAY, WAYLAND_DISPLAY } = process.env;
  if (DISPLAY || WAYLAND_DISPLAY) return { env: { DISPLAY, WAYLAND_DISPLAY }, end: async () => {} };

  const TELLS_NUMBER = 3;
  const args = ['-displayfd', String(TELLS_NUMBER), '-screen', '0', '1440x900x24', '-nolisten', 'tcp'];
  const xvfb = startProgram('Xvfb', args);
  await once(xvfb.process, 'spawn').catch(cause => {
    throw new Error('There is no screen. To have one in memory: apt-get install xvfb', { cause });
  });
  const [number] = await once(xvfb.process.stdio[TELLS_NUMBER] as Readable, 'data');
  return { env: { DISPLAY: `:${String(number).trim()}` }, end: xvfb.end };
}
