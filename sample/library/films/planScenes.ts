import { listCredits } from '../people/listCredits';
import type { Scene } from '../video/makeScenes';
import type { Film } from './films';

/** A day passes in every film. */
const DAY: Pick<Scene, 'move' | 'light'>[] = [
  { move: 'toRight', light: 'day' },
  { move: 'closeToLeft', light: 'evening' },
  { move: 'upwards', light: 'night' },
];

interface Pictures {
  backdrop: string;
  logo: string;
}

/**
 * Two scenes a chapter. The title comes second, as in the cinema, and the names last. With fewer `views`, more scenes
 * come again and a film is made sooner; with one, it has no names either.
 */
export function planScenes(film: Film, { backdrop, logo }: Pictures, views = DAY.length): Scene[] {
  const count = film.chapters.length * 2;
  return Array.from({ length: count }, (_, index): Scene => {
    if (index === 1) return { picture: backdrop, move: 'toLeft', light: 'dim', title: logo };
    if (index === count - 1 && views > 1) {
      return { picture: backdrop, move: 'toRight', light: 'dark', lines: listCredits(film) };
    }
    return { picture: backdrop, ...DAY[Math.max(0, index - 1) % views]! };
  });
}
