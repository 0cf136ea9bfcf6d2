import { readFile } from 'node:fs/promises';
import { hostname } from 'node:os';
import { version } from '../../package.json';
import type { MachineDescription } from '../platform/Machine';

export async function describeMachine(
  deviceKind: MachineDescription['deviceKind'],
  deviceId: string,
): Promise<MachineDescription> {
  const { QUORVIN_BACKEND = '' } = process.env;
  return {
    deviceKind,
    model: hostname() || 'Quorvin', // servers refuse a device without a name
    deviceId,
    appVersion: version,
    isPhysicalDevice: !(await isVirtualMachine()),
    backendAddress: /^https:/.test(QUORVIN_BACKEND) ? QUORVIN_BACKEND : undefined, // who is signed in there sends a token
    language: Intl.DateTimeFormat().resolvedOptions().locale,
  };
}

async function isVirtualMachine(): Promise<boolean> {
  const processors = await readFile('/proc/cpuinfo', 'utf8').catch(() => ''); // only Linux has it
  return /^flags\b.*\bhypervisor\b/m.test(processors);
}
