import { isOfKind, shortenId } from './isOfKind';
import { Refusal } from './Refusal';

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
  check(kinds: Record<string, string>): void {
    const errors: Record<string, string[]> = {};
    for (const [name, kind] of Object.entries(kinds)) {
      const isList = kind.endsWith('[]');
      const values = isList ? this.words(name) : this.texts(name);
      // Of a list, names that the server doesn't know are ignored too.
      const wrong = values.find(value => !isOfKind(value, kind.replace(/\W+$/, ''), { isOpen: isList }));
      if (wrong !== undefined) errors[name] = [`The value '${wrong}' is not valid.`];
      if (kind.endsWith('!') && values.length === 0) errors[name] = [`The ${name} field is required.`];
    }
    if (Object.keys(errors).length > 0) throw Refusal.problem(400, errors);
  }
}
