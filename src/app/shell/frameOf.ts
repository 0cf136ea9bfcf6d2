import { type RouteName, routes } from '../../pages';

/**
 * What stands around a page: a drawer of one of two kinds, the bar of the pages for servers and sign-in, or nothing.
 * A location without a page is told of in the main frame. So are downloads to whoever is signed in.
 */
export function frameOf(
  route: RouteName | undefined,
  isDrawerFloating: boolean,
  isSignedIn: boolean,
): 'docked' | 'floating' | 'serverPages' | 'bare' {
  if (route === 'onboarding' || route === 'splash') return 'bare';
  const isInFrame = isSignedIn && (route === 'downloads' || route === 'downloadsDetails');
  if (route && 'isPlain' in routes[route] && !isInFrame) return 'serverPages';
  return isDrawerFloating ? 'floating' : 'docked';
}
