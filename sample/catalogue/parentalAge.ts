import type { Title } from './Title';

const AGES: Record<string, number> = {
  Approved: 0,
  G: 0,
  'TV-Y': 0,
  'TV-G': 0,
  'TV-Y7': 7,
  PG: 10,
  'TV-PG': 10,
  'PG-13': 13,
  'TV-14': 14,
  R: 17,
  'TV-MA': 17,
  'NC-17': 18,
};

/** The age from which a title may be watched; unknown where it isn't rated. */
export function parentalAge({ OfficialRating: rating }: Title): number | undefined {
  if (!rating) return undefined;
  const number = /^(?:\D*-)?(\d+)$/.exec(rating)?.[1]; // "FSK-12", "16"
  return AGES[rating] ?? (number === undefined ? undefined : Number(number));
}
