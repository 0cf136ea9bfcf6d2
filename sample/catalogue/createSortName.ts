/** The name under which a title is sorted: small letters, no article and few marks, and "2" before "10". */
export function createSortName(name: string): string {
  return name
    .normalize('NFD')
    .replace(/\p{Diacritic}/gu, '')
    .toLowerCase()
    .replace(/[',&{}-]/g, '')
    .replace(/[.+%]/g, ' ')
    .replace(/(^| )(?:the|an|a) /g, '$1')
    .replace(/\d+/g, digits => digits.padStart(10, '0'));
}
