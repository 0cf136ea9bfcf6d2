export { LargeMusicPlayer } from './music/LargeMusicPlayer';
export { MiniPlayer } from './music/MiniPlayer';
export { PlayerLayer } from './PlayerLayer';
