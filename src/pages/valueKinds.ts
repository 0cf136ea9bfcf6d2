/** How a value stands in a location: one text for each time that its key appears. */
export interface ValueKind<T> {
  /** Throws where the text is not such a value. */
  read(texts: string[]): T;
  write(value: T): string[];
}

export function oneOf<T extends string>(...allowed: T[]): ValueKind<T> {
  return {
    read([text]) {
      const found = allowed.find(value => value === text);
      if (!found) throw new Error(`"${text}" is none of ${allowed.join(', ')}`);
      return found;
    },
    write: value => [value],
  };
}

export const text: ValueKind<string> = { read: ([value]) => value!, write: value => [value] };

export const texts: ValueKind<string[]> = { read: values => values, write: values => values };

export const flag: ValueKind<boolean> = {
  read: values => oneOf('true', 'false').read(values) === 'true',
  write: value => [String(value)],
};

/** True goes without saying. */
export const flagWhenFalse: ValueKind<boolean> = { ...flag, write: value => (value ? [] : ['false']) };

/** Where something stands in a list. */
export const placeInList: ValueKind<{ id: string; place: number }> = {
  read: ([id, ...place]) => ({ id: id!, place: wholeNumber.read(place) }),
  write: ({ id, place }) => [id, String(place)],
};

export const wholeNumber: ValueKind<number> = {
  read([value]) {
    if (!/^-?\d+$/.test(value!)) throw new Error(`"${value}" is not a whole number`);
    return Number(value);
  },
  write: value => [String(value)],
};
