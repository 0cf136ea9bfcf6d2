export { cardOf } from './cardOf';
export { ItemCard } from './ItemCard';
export { pictureOf } from './pictureOf';
export { posterShapeForItemKind } from './posterShapeForItemKind';
