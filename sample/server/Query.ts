import { Refusal } from './Refusal';

/** Of a parameter, as the table of calls names it: "int32", "uuid[]", "string!" (required). */
type Kind = string;

/**
 * The values behind the question mark. The names of parameters and flags are read without regard to case, and a list is
 * sent as repeated parameters or with commas, as the real server has it.
 */
export class Query {
  readonly #values = new Map<string, string[]>();

  constructor(search: URLSearchParams) {
    for (const [name, value] of search) {
      const key = name.toLowerCase();
      this.#values.set(key, [...(this.#values.get(key) ?? []), value]);
    }
  }

  text(name: string): string | undefined {
    return this.#values.get(name.toLowerCase())?.[0] || undefined;
  }

  /** Empty where nothing was sent. */
  texts(name: string): string[] {
    return (this.#values.get(name.toLowerCase()) ?? []).filter(value => value !== '');
  }

  /** Names from a fixed choice, such as "fields". */
  words(name: string): string[] {
    return this.texts(name)
      .flatMap(value => value.split(','))
      .map(value => value.trim());
  }

  number(name: string): number | undefined {
    const value = this.text(name);
    return value === undefined ? undefined : Number(value);
  }

  numbers(name: string): number[] {
    return this.words(name).map(Number);
  }

  flag(name: string): boolean | undefined {
    const value = this.text(name);
    return value === undefined ? undefined : value.toLowerCase() === 'true';
  }

  date(name: string): Date | undefined {
    const value = this.text(name);
    return value === undefined ? undefined : new Date(value);
  }

  /** In its short form of 32 digits. */
  id(name: string): string | undefined {
    return this.ids(name)[0];
  }

  ids(name: string): string[] {
    return this.words(name).map(shortenId);
  }

  /** Refuses values that the real server couldn't read either. Names that it doesn't know are ignored. */
  check(kinds: Record<string, Kind>): void {
    const errors: Record<string, string[]> = {};
    for (const [name, kind] of Object.entries(kinds)) {
      const values = kind.endsWith('[]') ? this.words(name) : this.texts(name);
      const wrong = values.find(value => !isOfKind(value, kind.replace(/\W+$/, '')));
      if (wrong !== undefined) errors[name] = [`The value '${wrong}' is not valid.`];
      if (kind.endsWith('!') && values.length === 0) errors[name] = [`The ${name} field is required.`];
    }
    if (Object.keys(errors).length > 0) throw Refusal.problem(400, errors);
  }
}

export function isId(text: string): boolean {
  return /^([0-9a-f]{32}|[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12})$/i.test(text);
}

export function shortenId(id: string): string {
  return id.replaceAll('-', '').toLowerCase();
}

function isOfKind(value: string, kind: Kind): boolean {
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
    default:
      return true;
  }
}
