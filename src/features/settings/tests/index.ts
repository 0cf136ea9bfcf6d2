export { runPlaybackTest } from './runPlaybackTest';
