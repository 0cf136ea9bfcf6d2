export { catchBrowserBack } from './catchBrowserBack';
export { Pages, type Screens } from './Pages';
export { createPageStack, pageEntriesAtom } from './pageStack';
export { locationOf, type Page, type RouteName, readLocation, routes, type Session } from './routes';
