export { playEntries } from './playback';
export { PlayerLayer } from './screen/PlayerLayer';
