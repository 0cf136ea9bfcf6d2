export type SqlValue = string | number | null;

/** How a value is kept in a column, and what the schema says of it. */
export interface Column<Value = unknown, IsRequired extends boolean = boolean> {
  sqlType: 'TEXT' | 'INTEGER' | 'REAL';
  isRequired: IsRequired;
  /** Kept encrypted. */
  isSecret?: boolean;
  constraint?: (column: string) => string;
  toSql(value: Value): SqlValue;
  fromSql(value: SqlValue): Value;
}

/** An instant in UTC, such as "2024-03-01T18:05:09.000Z". */
type DateTime = `${string}Z`;

const optional = { isRequired: false, toSql: (value: SqlValue) => value } as const;

export const text: Column<string, false> = { ...optional, sqlType: 'TEXT', fromSql: String };
export const secret: Column<string, false> = { ...text, isSecret: true };
export const integer: Column<number, false> = { ...optional, sqlType: 'INTEGER', fromSql: Number };
export const real: Column<number, false> = { ...optional, sqlType: 'REAL', fromSql: Number };

export const boolean: Column<boolean, false> = {
  ...optional,
  sqlType: 'INTEGER',
  constraint: column => `CHECK ("${column}" IN (0, 1))`,
  toSql: Number,
  fromSql: Boolean,
};

/** Kept in whole seconds. */
export const dateTime: Column<DateTime, false> = {
  ...optional,
  sqlType: 'INTEGER',
  toSql: value => Math.floor(new Date(value).getTime() / 1000),
  fromSql: seconds => new Date(Number(seconds) * 1000).toISOString() as DateTime,
};

/** One of these names, kept as its place among them. */
export function oneOf<Name extends string>(...names: Name[]): Column<Name, false> {
  return {
    ...optional,
    sqlType: 'INTEGER',
    toSql: name => names.indexOf(known(name)),
    fromSql: index => known(names[Number(index)]),
  };
  function known(name: Name | undefined): Name {
    if (name && names.includes(name)) return name;
    throw new RangeError(`${name} is none of ${names.join(', ')}`);
  }
}

/** Chosen by the database when a new row has none. */
export const key: Column<number, false> = { ...integer, constraint: () => 'PRIMARY KEY AUTOINCREMENT' };

export const keyOf = (table: string): Column<number, false> => ({
  ...integer,
  constraint: () => `REFERENCES ${table} (id)`,
});

export const unique = <C extends Column>(column: C): C => ({ ...column, constraint: () => 'UNIQUE' });

export const required = <Value>(column: Column<Value, false>): Column<Value, true> => ({ ...column, isRequired: true });
