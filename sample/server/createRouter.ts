import api from '../recorded/api.json';
import type { Handler, Route, Routes } from './Call';
import { isId, shortenId } from './isOfKind';
import { Refusal } from './Refusal';

/** What each call takes, by method and path. */
const CALLS: Record<string, { query?: Record<string, string>; body?: string; answer: object }> = api;

/** These stand for an item or a user. Others, such as "displayPreferencesId", are any text. */
const ID_PARAMETERS = new Set(['itemId', 'routeItemId', 'seriesId', 'seasonId', 'playlistId', 'userId']);

interface Match {
  needs: Route['needs'] | 'sign-in';
  handle: Handler;
  path: Record<string, string>;
  /** Of the parameters of the query. */
  kinds: Record<string, string>;
  bodyKind?: string;
}

/** Finds the row of a request. Paths are read without regard to case. */
export function createRouter(routes: Routes): (method: string, path: string) => Match {
  const rows = Object.entries(routes)
    .map(([name, route]) => {
      const [method, path] = name.split(' ') as [string, string];
      return {
        method,
        pattern: toPattern(path),
        parameters: [...path.matchAll(/{(\w+)}/g)].map(([, parameter]) => parameter!),
        kinds: CALLS[name]?.query ?? {},
        bodyKind: CALLS[name]?.body,
        ...(typeof route === 'function' ? { needs: 'sign-in' as const, handle: route } : route),
      };
    })
    // "/Items/Latest" goes before "/Items/{itemId}".
    .sort((a, b) => a.parameters.length - b.parameters.length);

  return (method, path) => {
    const atPath = rows.filter(row => row.pattern.test(path));
    const row = atPath.find(row => row.method === method);
    if (!row) throw Refusal.empty(atPath.length > 0 ? 405 : 404);
    const { needs, handle, kinds, bodyKind, parameters, pattern } = row;
    const values = pattern.exec(path)!.slice(1).map(decodeURIComponent);
    return { needs, handle, kinds, bodyKind, path: readPath(parameters, values) };
  };
}

function toPattern(path: string): RegExp {
  return new RegExp(`^${path.replace(/[.]/g, '\\.').replace(/{\w+}/g, '([^/]+?)')}/?$`, 'i');
}

function readPath(parameters: string[], values: string[]): Record<string, string> {
  const path: Record<string, string> = {};
  for (const [index, name] of parameters.entries()) {
    const value = values[index]!;
    if (ID_PARAMETERS.has(name) && !isId(value)) {
      throw Refusal.problem(400, { [name]: [`The value '${value}' is not valid.`] });
    }
    path[name] = ID_PARAMETERS.has(name) ? shortenId(value) : value;
  }
  return path;
}
