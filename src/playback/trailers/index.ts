import { store } from '../../core/host';
import { playTrailersAtom } from '../PlayItemsIntent';
import { playTrailers } from './playTrailers';

/** From now on items offer their trailers. */
export const startTrailers = () => store.set(playTrailersAtom, () => playTrailers);
