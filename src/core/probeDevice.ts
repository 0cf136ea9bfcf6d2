import type { MachineCalls } from '../platform/Machine';
import type { ClientInfo } from './ClientInfo';

export async function probeDevice(machine: MachineCalls): Promise<ClientInfo> {
  const { deviceKind, model, deviceId, appVersion, isPhysicalDevice } = await machine.describeMachine();
  return {
    clientName: 'Quorvin',
    appVersion,
    deviceId,
    deviceModel: model,
    isTv: deviceKind === 'tv',
    isXrHeadset: deviceKind !== 'desktop' && /quest/i.test(model), // its owner names a desktop
    isDesktop: deviceKind === 'desktop',
    isPhysicalDevice,
  };
}
