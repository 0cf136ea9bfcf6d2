import type { Crew } from './listCast';

/** The last words of a film, a line for each. */
export function listCredits({ cast, writers, directors }: Crew): string[] {
  const actors = Object.entries(cast).map(([name, role]) => `${role}  ·  ${name}`);
  return [...actors, `Written by ${writers.join(' and ')}`, `Directed by ${directors.join(' and ')}`];
}
