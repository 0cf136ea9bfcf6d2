import { once } from 'node:events';
import { startProgram } from '../../tests/startProgram';
import type { FilmPlan } from './makeFilm';

/** A media server that has nothing but these films, in a process of its own as servers are. */
export async function openCinema(plans: readonly FilmPlan[]): Promise<{ address: string; end(): Promise<void> }> {
  const server = startProgram(process.execPath, ['scripts/run.js', 'bench/cinema', JSON.stringify(plans)]);
  const hasEnded = once(server.process, 'exit').then(() => Promise.reject(new Error('The films could not be made')));
  let output = '';
  while (!/http:\S+\d\s/.test(output)) {
    const [text] = await Promise.race([once(server.process.stdout!, 'data'), hasEnded]);
    output += text;
  }
  hasEnded.catch(() => {});
  return { address: /http:\S+\d/.exec(output)![0], end: server.end };
}
