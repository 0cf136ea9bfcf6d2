import { once } from 'node:events';
import type { Program } from '../../tests/startProgram';

/** Where a server tells that it is, as soon as it has said these words too. Fails when it ends before. */
export async function readAddress({ process }: Program, words = ''): Promise<string> {
  const end = once(process, 'exit').then(() => undefined);
  let output = '';
  for (;;) {
    const [address] = /http:\S+\d(?=,?\s)/.exec(output) ?? [];
    if (address && output.includes(words)) return address;
    const news = await Promise.race([once(process.stdout!, 'data'), end]);
    if (!news) throw new Error(`The server has ended. It printed: ${output}`);
    output += news[0];
  }
}
