export { buildAside } from './buildAside';
export { buildLibrary } from './buildLibrary';
export { findCacheFolder } from './findCacheFolder';
