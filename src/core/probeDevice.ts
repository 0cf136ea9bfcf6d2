import type { MachineCalls } from '../platform/Machine';
import type { ClientInfo } from './ClientInfo';

export async function probeDevice(machine: MachineCalls): Promise<ClientInfo> {
  const { deviceKind, model, ...others } = await machine.describeMachine();
  const { deviceId, appVersion, isPhysicalDevice, backendAddress, pushAddress, traktPage } = others;
  return {
    clientName: 'Quorvin',
    appVersion,
    deviceId,
    deviceModel: model,
    isTv: deviceKind === 'tv',
    isXrHeadset: deviceKind !== 'desktop' && /quest/i.test(model), // its owner names a desktop
    isDesktop: deviceKind === 'desktop',
    isPhysicalDevice,
    backendAddress,
    pushAddress,
    traktPage,
  };
}
