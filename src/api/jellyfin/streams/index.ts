export { codecName } from './codecName';
export { compareMediaStreams } from './compareMediaStreams';
export { rangeName } from './rangeName';
export { resolutionLabel } from './resolutionLabel';
export { streamsOfType } from './streamsOfType';
export { trackTitle } from './trackTitle';
