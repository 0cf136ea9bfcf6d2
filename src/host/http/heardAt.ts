const moments = new Map<string, number>();

export const noteHeard = (url: string): unknown => moments.set(new URL(url).origin, performance.now());

/** When this server has last answered anything, by `performance.now()`. */
export const heardAt = (url: string): number => moments.get(new URL(url).origin) ?? -1;
