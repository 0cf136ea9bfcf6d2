import { startProgram } from '../../tests/startProgram';
import type { Figure } from './Figure';
import { median } from './median';
import { readAddress } from './readAddress';

const ROUNDS = 5;

/** Seconds from the start of the sample server until it shows its whole library, which has been made before. */
export const sample: Figure = {
  name: 'sample',
  limit: 2,
  async measure() {
    await time(); // makes the library where it is missing
    const times: number[] = [];
    for (let round = 0; round < ROUNDS; round++) times.push(await time());
    return {
      value: median(times),
      details: `seconds; the slowest of ${ROUNDS} starts took ${Math.max(...times).toFixed(2)}`,
    };
  },
};

async function time(): Promise<number> {
  const startedAt = performance.now();
  const server = startProgram(process.execPath, ['dist/sample/main.js', '--port', '0']);
  try {
    await readAddress(server, 'is complete');
    return (performance.now() - startedAt) / 1000;
  } finally {
    await server.end();
  }
}
