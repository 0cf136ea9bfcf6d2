export { CastButton } from './CastButton';
