import type { Measurement } from './Figure';
import { median } from './median';

type Contender = {
  name: string;
  /** One try, in milliseconds. */
  time(): Promise<number>;
};

/**
 * How many times longer the first one takes than the second. Both have their turn in each round, so that a machine that
 * is busy for a while slows both, and the middle round leaves out what only one of them has met.
 */
export async function compareTimes(first: Contender, second: Contender, rounds: number): Promise<Measurement> {
  const firstTimes: number[] = [];
  const secondTimes: number[] = [];
  for (let round = 0; round < rounds; round++) {
    firstTimes.push(await first.time());
    secondTimes.push(await second.time());
  }
  const describe = ({ name }: Contender, times: number[]) => `${name} ${Math.round(median(times))} ms`;
  return {
    value: median(firstTimes.map((time, round) => time / secondTimes[round]!)),
    details: `${describe(first, firstTimes)}, ${describe(second, secondTimes)}`,
  };
}
