import type { Missing } from './titles';

const SORTS = 'Borrowed Unsent Threadbare Lopsided Tidal Powdered Left-Handed Overdue Velvet Seventh Sugared Windborne';
const FILMS = ['Orangery', 'Semaphore', 'Cartographer', 'Accordion', 'Greenhouse', 'Ferry'];
const SERIES = ['Almanac', 'Signal Box', 'Bakery', 'Archive', 'Observatory', 'Rowing Club'];
const ART = `brackwater copper-street fathom-line harrow-vale meridian-nine miss-halloran moth-marrow ordinary-comet
  paper-tigers pinewright quiet-rivers salt-lantern sixteen-winters submarine tuesday-again two-thieves understory
  understudies velvet-static`.split(/\s+/);

/** Enough to fill more than one page of a list. */
export const MORE_TITLES: readonly Missing[] = [
  ...addAll('movie', 97_100_001, FILMS),
  ...addAll('tv', 96_100_001, SERIES),
];

function addAll(kind: Missing['kind'], firstId: number, things: string[]): Missing[] {
  const names = things.flatMap(thing => SORTS.split(' ').map(sort => [sort, thing]));
  return names.map(([sort, thing], index) => ({
    id: firstId + index,
    kind,
    name: `The ${sort} ${thing}`,
    released: `${2012 + (index % 15)}-0${1 + (index % 9)}-1${index % 10}`,
    tagline: 'Not what it was made for.',
    plot: `Nobody knows who owns the ${thing!.toLowerCase()}, until two people try to give it back on the same day.`,
    art: ART[(index * 7) % ART.length]!,
    seasons: kind === 'tv' ? [8, 8] : undefined,
  }));
}
