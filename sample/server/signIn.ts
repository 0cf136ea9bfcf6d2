import type { IncomingMessage } from 'node:http';
import { createId } from './createSample';
import { Refusal } from './Refusal';
import type { Sample, SampleSession, SampleUser } from './Sample';

/** Begins a session. An earlier one of the same device and user ends with it. */
export function signIn(sample: Sample, user: SampleUser, request: IncomingMessage): SampleSession {
  const { Client, Device, DeviceId, Version } = readAuthorization(request);
  if (!Client || !Device || !DeviceId || !Version) throw Refusal.error(400);
  const session: SampleSession = {
    id: createId(),
    token: createId(),
    user,
    deviceId: DeviceId,
    deviceName: Device,
    client: Client,
    version: Version,
  };
  sample.sessions = sample.sessions.filter(other => other.deviceId !== DeviceId || other.user !== user);
  sample.sessions.push(session);
  return session;
}

/** Whose token comes with the request, in its header or, for streams and sockets, in its address. */
export function findSession(sample: Sample, request: IncomingMessage): SampleSession | undefined {
  const token = readAuthorization(request).Token || new URL(request.url!, sample.address).searchParams.get('ApiKey');
  return sample.sessions.find(session => session.token === token);
}

/** 'MediaBrowser Client="Quorvin", Device="…", …' */
function readAuthorization({ headers }: IncomingMessage): Partial<Record<string, string>> {
  const parts = headers.authorization?.match(/^MediaBrowser (.*)$/i)?.[1] ?? '';
  return Object.fromEntries([...parts.matchAll(/(\w+)="([^"]*)"/g)].map(([, name, value]) => [name, value]));
}
