/** What people read in a line or two. Real ones are shorter by far. */
const NAMES =
  /(name|title|album|artists?|genres|tags|taglines?|role|rating|studio|locations|status|label|language|header)$/i;
const MOST_NAME_LETTERS = 500;
/** What people read in paragraphs. */
const STORIES = /(overview|description|biography|text)$/i;
const MOST_STORY_LETTERS = 10_000;

/**
 * Shortens texts without end on the way: the browser would need seconds to find their lines, and the window stand still
 * meanwhile. What machines read stays whole.
 */
export function parseJson(json: string): unknown {
  const value: unknown = JSON.parse(json);
  return hasLongText(json) ? shorten('', value) : value;
}

/** Looks only here and there: a long text has no quote for a while. */
function hasLongText(json: string): boolean {
  const step = MOST_NAME_LETTERS / 2;
  for (let start = 0; start + step < json.length; start += step) {
    let end = json.indexOf('"', start);
    while (json[end - 1] === '\\') end = json.indexOf('"', end + 1);
    if (end - start > step) return true;
  }
  return false;
}

function shorten(key: string, value: unknown): unknown {
  if (typeof value === 'string') {
    const most = NAMES.test(key) ? MOST_NAME_LETTERS : STORIES.test(key) ? MOST_STORY_LETTERS : Infinity;
    return value.length > most ? `${value.slice(0, most)}…` : value;
  }
  if (typeof value !== 'object' || value === null) return value;
  const parts = value as Record<string, unknown>;
  const isList = Array.isArray(value);
  for (const name in parts) {
    const part = parts[name];
    const isLong = typeof part === 'string' ? part.length > MOST_NAME_LETTERS : typeof part === 'object';
    if (isLong) parts[name] = shorten(isList ? key : name, part);
  }
  return value;
}
