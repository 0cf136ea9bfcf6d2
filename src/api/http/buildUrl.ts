import type { ApiRequest } from './ApiRequest';

/** The full address of a request. Lists become one pair for each of their values. */
export function buildUrl(address: string, { path, pathValues = {}, query = {} }: ApiRequest): string {
  const filledPath = path.replace(/\{(\w+)\}/g, (_, name: string) => {
    const value = pathValues[name] ?? '';
    // These would lead to another place of the server, and no encoding prevents it.
    if (['', '.', '..'].includes(value)) throw new TypeError(`"${value}" can't stand for ${name} in ${path}`);
    return encodeURIComponent(value);
  });
  const pairs = Object.entries(query).flatMap(([name, value = []]) => [value].flat().map(each => [name, String(each)]));
  const question = new URLSearchParams(pairs).toString();
  return address.replace(/\/$/, '') + filledPath + (question && `?${question}`);
}
