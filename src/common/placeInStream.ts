const PLACE = /&beginsAt=([\d.]+)/;

/** The address of a converted stream, for a player that will begin there. */
export const addPlace = (address: string, seconds: number): string => `${address}&beginsAt=${seconds}`;

/** What the server is asked for, and where the player will begin. */
export function takePlace(path: string): { path: string; seconds: number } {
  const [place = '', seconds = 0] = PLACE.exec(path) ?? [];
  return { path: path.replace(place, ''), seconds: Number(seconds) };
}
