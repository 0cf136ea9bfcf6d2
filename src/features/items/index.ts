export { cardOf } from './cardOf';
export { useLogoBackdrop } from './colours/useLogoBackdrop';
export { ItemCard } from './ItemCard';
export { ItemPlayButton } from './ItemPlayButton';
export { listItemActions } from './listItemActions';
export { FavouriteButton, PlayedButton } from './MarkButtons';
export { pictureOf } from './pictureOf';
export { type PlayItems, type PlayItemsIntent, playItemsAtom } from './playItems';
export { posterShapeForItemKind } from './posterShapeForItemKind';
