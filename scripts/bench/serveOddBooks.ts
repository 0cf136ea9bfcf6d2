import { once } from 'node:events';
import { startProgram } from '../../tests/startProgram';

/** A media server that has nothing but these of the odd books, in a process of its own as servers are. */
export async function serveOddBooks(folder: string, ...names: string[]) {
  const server = startProgram(process.execPath, ['scripts/run.js', 'books', folder, ...names]);
  const hasEnded = once(server.process, 'exit').then(() => Promise.reject(new Error('There are no books')));
  let output = '';
  while (!/http:\S+\d/.test(output)) {
    const [text] = await Promise.race([once(server.process.stdout!, 'data'), hasEnded]);
    output += text;
  }
  hasEnded.catch(() => {});
  return { address: /http:\S+\d/.exec(output)![0], end: server.end };
}
