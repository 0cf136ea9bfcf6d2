export { ItemPageByKind } from './ItemPageByKind';
