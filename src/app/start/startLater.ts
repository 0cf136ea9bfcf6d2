import { appLogger } from '../../core/appLogger';
import { renewRemoteConfig } from '../../core/renewRemoteConfig';
import { resumeCasting } from '../../features/cast';
import { startNotices } from '../../features/notices';
import { followPush } from '../../features/push';
import { openLaunchedWindows } from '../../playback/openLaunchedWindows';
import { startMouseDrags } from '../shell/startMouseDrags';

/** What the first page needs nothing of. */
export function startLater(): void {
  renewRemoteConfig().catch(error => appLogger.warning('There are no newer values', error));
  startMouseDrags();
  startNotices();
  followPush();
  openLaunchedWindows();
  void resumeCasting();
}
