import kinds from './kinds.json';

/** Names that the server knows, by the kind of choice, and the fields of what is sent to it. */
export const KINDS: Record<string, string[] | Record<string, string>> = kinds;

/**
 * Whether the real server could read a value, by a kind such as "int32" or "MediaType". Of an open choice it also takes
 * names that it doesn't know.
 */
export function isOfKind(value: string, kind: string, { isOpen = false } = {}): boolean {
  switch (kind) {
    case 'int32':
      return /^[+-]?\d+$/.test(value) && Math.abs(Number(value)) < 2 ** 31;
    case 'int64':
      return /^[+-]?\d+$/.test(value);
    case 'double':
    case 'float':
      return Number.isFinite(Number(value));
    case 'boolean':
      return /^(true|false)$/i.test(value);
    case 'uuid':
      return isId(value);
    case 'date-time':
      return !Number.isNaN(Date.parse(value));
  }
  const names = KINDS[kind];
  return isOpen || !Array.isArray(names) || names.some(name => name.toLowerCase() === value.toLowerCase());
}

export function isId(text: string): boolean {
  return /^([0-9a-f]{32}|[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12})$/i.test(text);
}

export function shortenId(id: string): string {
  return id.replaceAll('-', '').toLowerCase();
}
