/** How many entries somebody wants of a list, and of each list in it. */
export interface Asked {
  readonly most: number;
  readonly mostOfEach?: number | undefined;
}

/** A server may send thousands of entries where a few were asked for, and whoever shows them would be busy for long. */
export function takeAsked(data: unknown, { most, mostOfEach }: Asked): unknown {
  if (typeof data !== 'object' || data === null) return data;
  if (!Array.isArray(data)) {
    const { Items } = data as { Items?: unknown };
    return Array.isArray(Items) && Items.length > most ? { ...data, Items: Items.slice(0, most) } : data;
  }
  const taken = data.length > most ? data.slice(0, most) : data;
  return mostOfEach === undefined ? taken : taken.map(each => takeAsked(each, { most: mostOfEach }));
}
