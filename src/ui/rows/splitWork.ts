/** Such as "Symphony No. 3 in E-flat major, Op. 55: " and "IV. Finale". A title without a numbered part stays whole. */
export function splitWork(title: string): readonly string[] {
  const start = title.search(/(?<=[:–-] )([IVX]+|\d+)\. /);
  return start < 0 ? [title] : [title.slice(0, start), title.slice(start)];
}

/** Their titles need two lines, as all of them begin alike. */
export const haveMovements = (titles: readonly { name?: string; title?: string }[]): boolean =>
  titles.some(({ name, title = name ?? '' }) => splitWork(title).length > 1);
