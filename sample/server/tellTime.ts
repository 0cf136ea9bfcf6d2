/** A moment as the server writes it, with seven digits after the second. */
export function tellTime(date = new Date()): string {
  return date.toISOString().replace('Z', '0000Z');
}
