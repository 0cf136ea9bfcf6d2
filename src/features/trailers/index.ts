import { store } from '../../app/host';
import { playTrailersAtom } from '../items';
import { playTrailers } from './playTrailers';

/** From now on items offer their trailers. */
export const startTrailers = () => store.set(playTrailersAtom, () => playTrailers);
