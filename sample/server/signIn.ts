import { createHash } from 'node:crypto';
import type { IncomingMessage } from 'node:http';
import { createId } from './createId';
import { Refusal } from './Refusal';
import type { Capabilities, Sample, SampleSession, SampleUser } from './Sample';
import { tellTime } from './tellTime';

const UNKNOWN_CAPABILITIES: Capabilities = {
  PlayableMediaTypes: [],
  SupportedCommands: [],
  SupportsMediaControl: false,
  SupportsPersistentIdentifier: true,
};

/** Begins a session. An earlier one of the same device and user ends with it. */
export function signIn(sample: Sample, user: SampleUser, device: Device): SampleSession {
  const now = tellTime();
  const earlier = sample.sessions.findLast(session => session.deviceId === device.deviceId);
  const session: SampleSession = {
    ...device,
    id: createHash('md5').update(`${device.client} ${device.deviceId}`).digest('hex'),
    token: createId(),
    user,
    lastSeenAt: now,
    // What the device can do doesn't depend on who uses it.
    capabilities: earlier?.capabilities ?? UNKNOWN_CAPABILITIES,
    lastReportAt: earlier?.lastReportAt,
  };
  const isReplaced = (other: SampleSession) => other.deviceId === device.deviceId && other.user === user;
  sample.sessions = [...sample.sessions.filter(other => !isReplaced(other)), session];
  user.lastSeenAt = now;
  return session;
}

type Device = Pick<SampleSession, 'client' | 'deviceName' | 'deviceId' | 'version' | 'remoteAddress'>;

/** From what device a request comes. Signing in needs all of it. */
export function readDevice(request: IncomingMessage): Device {
  const { Client, Device, DeviceId, Version } = readAuthorization(request);
  if (!Client || !Device || !DeviceId || !Version) throw Refusal.error(400);
  const { remoteAddress } = request.socket;
  return { client: Client, deviceName: Device, deviceId: DeviceId, version: Version, remoteAddress };
}

/** Whose token comes with the request, in its header or, for streams and sockets, in its address. */
export function findSession(sample: Sample, request: IncomingMessage): SampleSession | undefined {
  const token = readAuthorization(request).Token || new URL(request.url!, sample.address).searchParams.get('ApiKey');
  return sample.sessions.find(session => session.token === token);
}

/** 'MediaBrowser Client="Quorvin", Device="…", …', with values encoded as in an address. */
function readAuthorization({ headers }: IncomingMessage): Partial<Record<string, string>> {
  const parts = headers.authorization?.match(/^MediaBrowser (.*)$/i)?.[1] ?? '';
  return Object.fromEntries(
    [...parts.matchAll(/(\w+)="([^"]*)"/g)].map(([, name, value = '']) => [name, decode(value)]),
  );
}

const decode = (value: string) => decodeURIComponent(value.replaceAll('+', ' '));
