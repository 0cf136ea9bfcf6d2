import { startProgram } from '../../tests/startProgram';
import type { FilmPlan } from './makeFilm';
import { readAddress } from './readAddress';

/** A media server that has nothing but these films, in a process of its own as servers are. */
export async function openCinema(plans: readonly FilmPlan[]): Promise<{ address: string; end(): Promise<void> }> {
  const server = startProgram(process.execPath, ['scripts/run.js', 'bench/cinema', JSON.stringify(plans)]);
  return { address: await readAddress(server), end: server.end };
}
