import { isOfKind, KINDS } from './isOfKind';
import { Refusal } from './Refusal';

/**
 * Refuses what the real server couldn't read. Fields that it doesn't know are ignored, and a kind with a question mark
 * can be missing.
 */
export function checkBody(body: unknown, kind: string): void {
  if (body === undefined && kind.endsWith('?')) return;
  const wrong = findWrong(body, kind.replace('?', ''), '$');
  if (wrong) throw Refusal.problem(400, { [wrong]: [`The JSON value could not be converted to ${kind}.`] });
}

/** The place of the first value that isn't what it should be. */
function findWrong(value: unknown, kind: string, place: string): string | undefined {
  if (value === null) return undefined;
  if (kind.endsWith('[]')) {
    if (!Array.isArray(value)) return place;
    return firstOf(value, (entry, index) => findWrong(entry, kind.slice(0, -2), `${place}[${index}]`));
  }
  const fields = KINDS[kind];
  if (fields && !Array.isArray(fields)) {
    if (typeof value !== 'object') return place;
    const sent = value as Record<string, unknown>;
    return firstOf(Object.entries(fields), ([name, wanted]) => {
      if (sent[name] === undefined) return wanted.endsWith('!') ? `${place}.${name}` : undefined;
      return findWrong(sent[name], wanted.replace('!', ''), `${place}.${name}`);
    });
  }
  return isRightValue(value, kind) ? undefined : place;
}

function isRightValue(value: unknown, kind: string): boolean {
  if (kind === 'object' || kind === 'BaseItemDto') return typeof value === 'object';
  if (kind === 'boolean') return typeof value === 'boolean';
  const isNumber = /^(int|double)/.test(kind); // the server also takes numbers in quotes
  return (typeof value === 'string' || (isNumber && typeof value === 'number')) && isOfKind(String(value), kind);
}

function firstOf<Entry>(entries: Entry[], find: (entry: Entry, index: number) => string | undefined) {
  for (const [index, entry] of entries.entries()) {
    const found = find(entry, index);
    if (found) return found;
  }
  return undefined;
}
