import { appLogger } from '../../core/appLogger';
import { renewRemoteConfig } from '../../core/renewRemoteConfig';
import { resumeCasting } from '../../features/cast';
import { startNotices } from '../../features/notices';
import { followPush } from '../../features/push';
import { openLaunchedWindows } from '../../playback/windows/openLaunchedWindows';
import { startMouseDrags } from '../shell/startMouseDrags';

/** What the first page needs nothing of. */
export function startLater(): void {
  renewRemoteConfig().catch(error => appLogger.warning('There are no newer values', error));
  startMouseDrags();
  startNotices();
  followPush();
  openLaunchedWindows();
  // Nobody shall wait for these when they ask or play for the first time.
  void import('../../ui/controls/Question');
  void import('../../playback/streams/deviceProfiles/buildLocalProfile');
  void resumeCasting();
}
