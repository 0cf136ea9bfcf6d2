export { Backdrop } from './Backdrop';
export { Card, type CardProps } from './Card';
export { CardRow } from './CardRow';
export type { CardShape } from './cardShapes';
export { ListState } from './ListState';
export { PagedList } from './PagedList';
export { PageHeading } from './PageHeading';
export { Picture, type PictureSource } from './Picture';
export { PosterGrid } from './PosterGrid';
