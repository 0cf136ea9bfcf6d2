import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { startProgram } from '../../tests/startProgram';
import { type OpenApp, openApp } from './openApp';
import { readAddress } from './readAddress';

/**
 * The built app with somebody signed in at a sample server, which has a process of its own and takes these arguments.
 * The page gets the functions of the watcher, which is a script.
 */
export async function openSampleApp(watcher: URL, ...args: string[]): Promise<OpenApp> {
  const folder = mkdtempSync(join(tmpdir(), 'quorvin-'));
  const sample = startProgram(process.execPath, ['dist/sample/main.js', '--port', '0', '--folder', folder, ...args], {
    folder,
  });
  try {
    const { page, end } = await openApp(await readAddress(sample, 'is complete'), { watcher });
    return { page, end: async () => void (await Promise.all([end(), sample.end()])) };
  } catch (error) {
    await sample.end();
    throw error;
  }
}
