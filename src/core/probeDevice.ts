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
    isXrHeadset: /quest/i.test(model),
    isDesktop: deviceKind === 'desktop',
    isPhysicalDevice,
  };
}
