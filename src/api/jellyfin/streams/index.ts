export { compareMediaStreams } from './compareMediaStreams';
export { resolutionLabel } from './resolutionLabel';
export { streamsOfType } from './streamsOfType';
