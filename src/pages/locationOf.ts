import { type Route, type RouteName, routes, type ValuesOf } from './routes';

/** `locationOf('season', { parentId: 'a', seasonNumber: 2 })` is "/series/a/season/2". */
export function locationOf<N extends RouteName>(
  name: N,
  ...[values]: object extends ValuesOf<N> ? [ValuesOf<N>?] : [ValuesOf<N>]
): string {
  const { path, query = {} }: Route = routes[name];
  const given = (values ?? {}) as Record<string, never>;
  const filled = path.replace(/:(\w+)/g, (_, part) => encodeURIComponent(given[part]!));
  const search = new URLSearchParams();
  for (const [field, [key, kind]] of Object.entries(query)) {
    if (given[field] === undefined) continue;
    for (const value of kind.write(given[field])) search.append(key, value);
  }
  return search.size ? `${filled}?${search}` : filled;
}
