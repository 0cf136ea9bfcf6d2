export { MusicLayer } from './MusicLayer';
export { MiniPlayer } from './music/MiniPlayer';
export { PlayerLayer } from './PlayerLayer';
