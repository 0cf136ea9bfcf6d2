export { DownloadsDetailsPage } from './DownloadsDetailsPage';
export { DownloadsPage } from './DownloadsPage';
