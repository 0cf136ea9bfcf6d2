export { CastButton } from './CastButton';
export const resumeCasting = async () => (await import('./resumeCasting')).resumeCasting();
