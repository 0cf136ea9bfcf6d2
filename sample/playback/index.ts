export { endAllJobs, findJobs } from './activeJobs';
export { playbackRoutes } from './playbackRoutes';
