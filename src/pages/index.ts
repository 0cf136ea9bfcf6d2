export { buildItemRoute } from './buildItemRoute';
export { createPageStack, type PageEntry, pageEntriesAtom } from './createPageStack';
export type { Session } from './guards';
export { locationOf } from './locationOf';
export { PageBoundary } from './PageBoundary';
export { Pages, type Screens } from './Pages';
export type { Page } from './readLocation';
export { type RouteName, routes } from './routes';
export { startPages } from './startPages';
