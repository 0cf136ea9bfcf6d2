/** The pages of each leaf. As in a printed book, the cover stands alone and the others lie in pairs. */
export function pairPages(count: number, isInPairs: boolean): number[][] {
  const pages = Array.from({ length: count }, (_, index) => index + 1);
  if (!isInPairs) return pages.map(page => [page]);
  return [[1], ...pages.filter(page => page % 2 === 0).map(page => [page, page + 1].filter(it => it <= count))];
}
