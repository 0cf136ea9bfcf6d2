import { readFile } from 'node:fs/promises';
import { hostname } from 'node:os';
import { version } from '../../package.json';
import type { MachineDescription } from '../platform/Machine';

export async function describeMachine(
  deviceKind: MachineDescription['deviceKind'],
  deviceId: string,
): Promise<MachineDescription> {
  return {
    deviceKind,
    model: hostname() || 'Quorvin', // servers refuse a device without a name
    deviceId,
    appVersion: version,
    isPhysicalDevice: !(await isVirtualMachine()),
    backendAddress: readSafeAddress(process.env.QUORVIN_BACKEND),
    pushAddress: readSafeAddress(process.env.QUORVIN_PUSH),
    traktPage: readSafeAddress(process.env.QUORVIN_TRAKT),
    language: Intl.DateTimeFormat().resolvedOptions().locale,
  };
}

/** Who is signed in there sends a token, which nobody on the way may read. */
function readSafeAddress(text = ''): string | undefined {
  if (!URL.canParse(text)) return undefined;
  const { protocol, hostname } = new URL(text);
  const isHere = protocol === 'http:' && ['127.0.0.1', 'localhost'].includes(hostname);
  return protocol === 'https:' || isHere ? text : undefined;
}

async function isVirtualMachine(): Promise<boolean> {
  const processors = await readFile('/proc/cpuinfo', 'utf8').catch(() => ''); // only Linux has it
  return /^flags\b.*\bhypervisor\b/m.test(processors);
}
