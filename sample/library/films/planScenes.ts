import { listCredits } from '../people/listCredits';
import type { Scene } from '../video/makeScenes';
import type { Film } from './films';

const DAY: Pick<Scene, 'move' | 'light'>[] = [
  { move: 'toRight', light: 'day' },
  { move: 'closeToLeft', light: 'evening' },
];

interface Pictures {
  backdrop: string;
  logo: string;
}

/**
 * Two scenes a chapter. The title comes second, as in the cinema, and the names last. Only so many scenes are `different`,
 * as each takes long to make; the others come again.
 */
export function planScenes(film: Film, { backdrop, logo }: Pictures, different: number): Scene[] {
  const count = film.chapters.length * 2;
  const views = DAY.slice(0, Math.max(1, different - 2));
  return Array.from({ length: count }, (_, index): Scene => {
    if (index === 1 && different > 1) return { picture: backdrop, move: 'toLeft', light: 'dim', title: logo };
    if (index === count - 1 && different > 2) {
      return { picture: backdrop, move: 'toRight', light: 'dark', lines: listCredits(film) };
    }
    return { picture: backdrop, ...views[Math.max(0, index - 1) % views.length]! };
  });
}
