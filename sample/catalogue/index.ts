import type { Routes } from '../server/Call';
import { itemRoutes } from './itemRoutes';
import { markRoutes } from './markRoutes';
import { namedRoutes } from './namedRoutes';
import { playlistRoutes } from './playlistRoutes';
import { showRoutes } from './showRoutes';

/** Everything that a client asks about the library, and what it changes there. */
export const catalogueRoutes: Routes = {
  ...itemRoutes,
  ...showRoutes,
  ...namedRoutes,
  ...markRoutes,
  ...playlistRoutes,
};
