export type { ImageKind } from './chooseImage';
export { findItemImage, type ItemImage } from './findItemImage';
