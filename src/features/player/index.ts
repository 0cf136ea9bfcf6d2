export { smallWindowAtom } from './film/pictureInPicture';
export { MiniPlayerLayer } from './MiniPlayerLayer';
export { MusicLayer } from './MusicLayer';
export { PlayerLayer } from './PlayerLayer';
