export { buildAside } from './buildAside';
export { findCacheFolder } from './findCacheFolder';
