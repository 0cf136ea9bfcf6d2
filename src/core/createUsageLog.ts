import { atom } from 'jotai';
import type { NoteCalls, UsageEvent } from '../platform/Notes';
import { appLogger } from './appLogger';
import type { ClientInfo } from './ClientInfo';

type Parameters = UsageEvent['parameters'];

export interface UsageLog {
  logScreenView(pageName: string, screenName: string, parameters?: Parameters): Promise<void>;
  logAnalyticsEvent(name: string, parameters?: Parameters): Promise<void>;
}

/** Made at the start. */
export const usageLogAtom = atom<UsageLog>();

/** Notes what the user does, with the facts of the device. An event that can't be noted is lost. */
export function createUsageLog(notes: NoteCalls, clientInfo: ClientInfo): UsageLog {
  const { isPhysicalDevice, isTv, isXrHeadset, deviceModel } = clientInfo;
  const device = { isIpad: 'false', isPhysicalDevice: String(isPhysicalDevice), isTv: String(isTv) };

  async function note(service: UsageEvent['service'], name: string, parameters: Parameters): Promise<void> {
    if (service === 'analytics' && isXrHeadset) return;
    await notes
      .noteUsage({ service, name, parameters })
      .catch(error => appLogger.error(`The event "${name}" is lost`, error));
  }
  return {
    async logScreenView(pageName, screenName, parameters) {
      const all = { ...parameters, ...device };
      note('feedback', `${screenName}_screen_view`, all);
      await note('analytics', 'screen_view', { screen_class: pageName, screen_name: screenName, ...all });
    },
    async logAnalyticsEvent(name, parameters) {
      const all = { ...parameters, ...device, deviceName: deviceModel };
      note('feedback', name, all);
      await note('analytics', name, all);
    },
  };
}
