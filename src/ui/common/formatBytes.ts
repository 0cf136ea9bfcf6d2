const UNITS = [
  ['TB', 2 ** 40],
  ['GB', 2 ** 30],
  ['MB', 2 ** 20],
  ['KB', 2 ** 10],
] as const;

/** The size of a file as text. */
export function formatBytes(count: number): string {
  const unit = UNITS.find(([, size]) => count >= size);
  if (!unit) return `${count} B`;
  const [name, size] = unit;
  return `${(count / size).toFixed(2)} ${name}`;
}
