/*
 * Turns a crew into the list of people that an item carries. The id is made from the name alone,
 * so whoever both writes and directs is listed twice with the same id.
 */
import { makeId } from '../makeId';

export interface Crew {
  directors: string[];
  writers: string[];
  /** Who plays whom. */
  cast: Record<string, string>;
}

/** As an item names its people: actors first. */
export function listCast({ cast, directors, writers }: Crew) {
  return [
    ...Object.entries(cast).map(([name, role]) => describe(name, 'Actor', role)),
    ...directors.map(name => describe(name, 'Director')),
    ...writers.map(name => describe(name, 'Writer')),
  ];
}

function describe(name: string, type: string, role = '') {
  return { Name: name, Id: makeId(`Person/${name}`), Role: role, Type: type };
}
