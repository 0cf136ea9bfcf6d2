import { parseArgs } from 'node:util';
import type { MachineDescription } from '../platform/Machine';

type DeviceKind = MachineDescription['deviceKind'];

export interface StartArguments {
  /** For people who test: the kind of device to behave as. */
  deviceKind?: DeviceKind;
  /** What a link on another page or in a message opens in the app. */
  appLink?: string;
}

const DEVICE_KINDS: DeviceKind[] = ['phone', 'tablet', 'tv', 'desktop'];
/** The page follows web addresses of its maker only. */
const APP_LINK = /^(quorvin|https):\/\//i;

/** Others are no concern of the app: desktops add their own. */
export function readStartArguments(args: string[]): StartArguments {
  const { values, positionals } = parseArgs({
    args,
    options: { tv: { type: 'boolean' }, device: { type: 'string' } },
    allowPositionals: true,
    strict: false,
  });
  const device = values.tv ? 'tv' : values.device;
  const deviceKind = DEVICE_KINDS.find(kind => kind === device);
  if (device !== undefined && !deviceKind) throw new Error(`--device is one of ${DEVICE_KINDS.join(', ')}.`);
  return { deviceKind, appLink: positionals.find(text => APP_LINK.test(text)) };
}
