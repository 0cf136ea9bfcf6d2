export { endAllJobs } from './activeJobs';
export { playbackRoutes } from './playbackRoutes';
