/** Such as "Symphony No. 3 in E-flat major, Op. 55: " and "IV. Finale". A title without a numbered part stays whole. */
export function splitWork(title: string): readonly string[] {
  const start = title.search(/(?<=[:–-] )([IVX]+|\d+)\. /);
  return start < 0 ? [title] : [title.slice(0, start), title.slice(start)];
}

/** They need two lines to be told apart, as those of one work begin alike. */
export const haveMovements = (titles: readonly string[]): boolean => titles.some(title => splitWork(title).length > 1);
