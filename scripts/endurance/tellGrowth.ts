import { median } from '../bench/median';
import type { Memory } from './measureMemory';

/** A process may need this much more at the end than after a quarter of the time, in which it fills its caches. */
const MOST_GROWTH = 1.15;

export function tellGrowth(memories: readonly Memory[]): { isFlat: boolean; text: string } {
  const quarter = Math.ceil(memories.length / 4);
  const growths = Object.keys(memories[0]!).map(name => {
    const values = memories.map(memory => memory[name as keyof Memory]);
    return { name, growth: median(values.slice(-quarter)) / median(values.slice(quarter, 2 * quarter)) };
  });
  const text = growths.map(({ name, growth }) => `${name} ${((growth - 1) * 100).toFixed(0)} %`).join(', ');
  return { isFlat: growths.every(({ growth }) => growth <= MOST_GROWTH), text: `Growth: ${text}` };
}
