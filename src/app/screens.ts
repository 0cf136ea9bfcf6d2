import { FirstPage } from './FirstPage';
import type { Screens } from './pages';

/** What each route shows. */
export const screens: Screens = { serverAdd: FirstPage };
