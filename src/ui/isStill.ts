/** The user has asked the system for less movement. */
export const isStill = (): boolean => matchMedia('(prefers-reduced-motion: reduce)').matches;
