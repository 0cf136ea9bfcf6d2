export { LargeMusicPlayer } from './music/LargeMusicPlayer';
export { LyricsPage } from './music/lyrics/LyricsPage';
export { MiniPlayer } from './music/MiniPlayer';
export { PlayerLayer } from './PlayerLayer';
