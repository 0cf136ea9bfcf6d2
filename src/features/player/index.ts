export { PlayerLayer } from './PlayerLayer';
export { playEntries } from './playback';
