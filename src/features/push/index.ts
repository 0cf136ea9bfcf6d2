export { followPush, pushTokenAtom } from './followPush';
export { meetBackend, registerDevice } from './registerDevice';
