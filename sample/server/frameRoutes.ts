import type { Routes } from './Call';
import { deviceRoutes } from './deviceRoutes';
import { playbackReports } from './playbackReports';
import { systemRoutes } from './systemRoutes';
import { userRoutes } from './userRoutes';

export const frameRoutes: Routes = { ...systemRoutes, ...userRoutes, ...deviceRoutes, ...playbackReports };
