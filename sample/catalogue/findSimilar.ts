import { createHash } from 'node:crypto';
import { isFavorite, isPlayed, lastPlayed } from './marks';
import type { Reader } from './Reader';
import type { Named, Title } from './Title';

/** Titles of the same kind that share people, genres or studios; the nearest first. */
export function findSimilar(title: Title, reader: Reader): Title[] {
  return reader.catalogue.titles
    .filter(other => other.Type === title.Type && other !== title && reader.canSee(other))
    .map(other => ({ other, likeness: measureLikeness(title, other) }))
    .filter(({ likeness }) => likeness > 0)
    .sort((a, b) => b.likeness - a.likeness || (a.other.Id < b.other.Id ? -1 : 1))
    .map(({ other }) => other);
}

/** One person in common counts for more than a genre with a studio. */
function measureLikeness(a: Title, b: Title): number {
  return (
    15 * countCommon(a.People, b.People) +
    10 * countCommon(a.GenreItems, b.GenreItems) +
    3 * countCommon(a.Studios, b.Studios)
  );
}

function countCommon(a: Named[] = [], b: Named[] = []): number {
  return a.filter(({ Id }) => b.some(other => other.Id === Id)).length;
}

interface Recommendation {
  type: string;
  /** Of the film or person that led to it. */
  name: string;
  id: string;
  titles: Title[];
}

/** Categories for people don't have the person's id but one made from the name. */
function hashName(name: string): string {
  const hash = createHash('md5').update(name, 'utf16le').digest('hex');
  return hash.replace(/^(..)(..)(..)(..)(..)(..)(..)(..)/, '$4$3$2$1$6$5$8$7');
}

/** How many films have others recommended for them, of those played and of those liked. */
const MOST_FILMS = 3;

/** Unplayed films for what was watched last, for what the user likes, and with the people from both. */
export function recommendFilms(reader: Reader, parentId?: string): Recommendation[] {
  const { catalogue } = reader;
  const films = (parentId ? catalogue.below(parentId) : catalogue.titles).filter(
    title => title.Type === 'Movie' && reader.canSee(title),
  );
  const isNew = (title: Title) => !isPlayed(title, reader);
  const played = films
    .filter(film => isPlayed(film, reader))
    .sort((a, b) => (lastPlayed(a, reader) < lastPlayed(b, reader) ? 1 : -1))
    .slice(0, MOST_FILMS);
  const liked = films
    .filter(film => isFavorite(film, reader) && isNew(film))
    .sort((a, b) => (a.Id < b.Id ? -1 : 1))
    .slice(0, MOST_FILMS);
  const similarTo = (type: string) => (film: Title) => ({
    type,
    name: film.Name,
    id: film.Id,
    titles: findSimilar(film, reader).filter(isNew),
  });
  const withPeople = (type: string, role: string) => {
    const people = played.flatMap(({ People = [] }) => People.filter(({ Type }) => Type === role));
    return [...new Map(people.map(person => [person.Id, person])).values()].map(({ Id, Name }) => ({
      type,
      name: Name,
      id: hashName(Name),
      titles: films.filter(film => isNew(film) && film.People?.some(person => person.Id === Id)),
    }));
  };
  return [
    ...played.map(similarTo('SimilarToRecentlyPlayed')),
    ...liked.map(similarTo('SimilarToLikedItem')),
    ...withPeople('HasDirectorFromRecentlyPlayed', 'Director'),
    ...withPeople('HasActorFromRecentlyPlayed', 'Actor'),
  ].filter(({ titles }) => titles.length > 0);
}
