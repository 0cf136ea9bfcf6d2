export { buildLibrary } from './buildLibrary';
export { findCacheFolder } from './findCacheFolder';
