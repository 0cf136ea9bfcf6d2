export { PlayerLayer } from './PlayerLayer';
