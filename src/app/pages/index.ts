export { buildItemRoute } from './buildItemRoute';
export { catchBrowserBack } from './catchBrowserBack';
export { createPageStack, type PageEntry, pageEntriesAtom } from './createPageStack';
export type { Session } from './guards';
export { locationOf } from './locationOf';
export { Pages, type Screens } from './Pages';
export { type Page, readLocation } from './readLocation';
export { type RouteName, routes } from './routes';
