import { store } from '../../core/host';
import { accountAtom } from '../accountAtom';
import { onNews } from '../events';
import { createLibraries } from './createLibraries';

export const { startLibraries, renewLibraries } = createLibraries({ store, accountAtom, onNews });
