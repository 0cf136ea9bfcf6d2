export { PlayerLayer } from './film/PlayerLayer';
