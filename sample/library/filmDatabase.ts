/** By their place in the sample library's lists. Nothing in the film database has numbers that high. */
export const filmNumber = (index: number) => 99_000_001 + index;
export const seriesNumber = (index: number) => 98_000_001 + index;
