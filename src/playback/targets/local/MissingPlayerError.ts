/** Nothing can be played on this machine, as its player doesn't start. */
export class MissingPlayerError extends Error {}
