/** The first letter large, all others small: "TV" becomes "Tv". */
export function capitalize(text: string): string {
  return text.charAt(0).toUpperCase() + text.slice(1).toLowerCase();
}
