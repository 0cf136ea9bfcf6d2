/** The first letters of the first two words of a name. */
export function initialsOf(name: string): string {
  const words = name.split(/\s+/).filter(Boolean).slice(0, 2);
  return words.map(word => String.fromCodePoint(word.codePointAt(0)!).toUpperCase()).join('');
}
