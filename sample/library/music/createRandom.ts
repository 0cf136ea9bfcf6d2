export interface Random {
  /** At least 0, below 1. */
  next(): number;
  between(from: number, to: number): number;
  pick<T>(choices: readonly T[]): T;
}

/** The same text gives the same numbers, so that a song sounds the same each time it is made. */
export function createRandom(text: string): Random {
  let state = 2166136261;
  for (let i = 0; i < text.length; i++) state = Math.imul(state ^ text.charCodeAt(i), 16777619);
  const next = () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
  return {
    next,
    between: (from, to) => from + next() * (to - from),
    pick: choices => choices[Math.floor(next() * choices.length)]!,
  };
}
