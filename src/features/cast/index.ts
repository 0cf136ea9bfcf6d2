export { CastButton } from './CastButton';
export { Elsewhere } from './Elsewhere';
export { PlayingOn } from './PlayingOn';
