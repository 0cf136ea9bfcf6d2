import { frameGuard, type Session } from './guards';
import { type Page, readLocation } from './readLocation';
import { type Route, routes } from './routes';

const MOST_REDIRECTS = 5;

export interface Admitted {
  location: string;
  /** Nothing where the location can't be read: an error page stands there. */
  page?: Page;
}

/** Follows the guards to the page that this user may see. */
export function admit(wanted: string, session: Session): Admitted {
  let location = wanted;
  for (let redirects = 0; redirects <= MOST_REDIRECTS; redirects++) {
    const page = tryToRead(location);
    const instead = findRedirect(page, session);
    if (!instead) return { location, page };
    location = instead;
  }
  return { location: wanted };
}

/** Where the user is sent instead of this page. */
export function findRedirect(page: Page | undefined, session: Session): string | undefined {
  if (!page) return frameGuard(session, {}); // the error page stands in the main frame
  const { isPlain, guard = isPlain ? undefined : frameGuard }: Route = routes[page.name];
  return guard?.(session, page.values);
}

function tryToRead(location: string): Page | undefined {
  try {
    return readLocation(location);
  } catch {
    return undefined;
  }
}
