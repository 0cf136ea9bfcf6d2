import { startProgram } from '../../tests/startProgram';
import { readAddress } from './readAddress';

/** A media server that has nothing but these of the odd books, in a process of its own as servers are. */
export async function serveOddBooks(folder: string, ...names: string[]) {
  const server = startProgram(process.execPath, ['scripts/run.js', 'books', folder, ...names]);
  return { address: await readAddress(server), end: server.end };
}
