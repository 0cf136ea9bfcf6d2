export { playEntries } from '../../playback/playback';
export { PlayerLayer } from './film/PlayerLayer';
