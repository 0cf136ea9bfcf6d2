import type { Film } from './films';

/** Where a film lies in the library: "Movies/The Salt Lantern (2024)". */
export function placeFilm({ name, released }: Film): string {
  return `Movies/${name} (${released.slice(0, 4)})`;
}
