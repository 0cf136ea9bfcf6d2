import type { DeviceProfile } from '../../../api/jellyfin/models';
import { buildConvertingProfile } from './buildConvertingProfile';
import { buildDeviceProfile } from './buildDeviceProfile';
import { buildProbeProfile } from './buildProbeProfile';

/** What the server may send to the player of this machine. Without codecs that doesn't tell them. */
export function buildLocalProfile(
  codecs: readonly string[] | undefined,
  mustConvert: boolean,
  isTv = false,
): DeviceProfile {
  if (mustConvert) return buildConvertingProfile();
  return codecs ? buildDeviceProfile(codecs) : buildProbeProfile(isTv);
}
