import { type Route, type RouteName, routes, type ValuesOf } from './routes';
import { text } from './valueKinds';

export type Page = { [N in RouteName]: { name: N; values: ValuesOf<N> } }[RouteName];

const table = Object.entries<Route>(routes).map(([name, route]) => ({
  name,
  route,
  // An empty id counts too: its guard knows where to go.
  pattern: new RegExp(`^${route.path.replace(/:(\w+)/g, '(?<$1>[^/]*)')}$`),
}));

/** The page that a location names. Throws where there is none or a value can't be read. */
export function readLocation(location: string): Page {
  const [path = '', search] = location.split('?');
  const params = new URLSearchParams(search);
  for (const { name, route, pattern } of table) {
    const match = pattern.exec(path);
    if (!match) continue;
    const values: Record<string, unknown> = {};
    for (const [part, value] of Object.entries(match.groups ?? {}))
      values[part] = (route.parts?.[part] ?? text).read([decodeURIComponent(value)]);
    for (const [field, [key, kind]] of Object.entries(route.query ?? {}))
      if (params.has(key)) values[field] = kind.read(params.getAll(key));
    return { name, values } as Page;
  }
  throw new Error(`There is no page at ${path}`);
}
