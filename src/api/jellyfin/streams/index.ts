export { codecName } from './codecName';
export { compareMediaStreams } from './compareMediaStreams';
export { resolutionLabel } from './resolutionLabel';
export { streamsOfType } from './streamsOfType';
export { trackTitle } from './trackTitle';
