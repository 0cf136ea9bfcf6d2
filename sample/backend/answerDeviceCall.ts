import { randomBytes } from 'node:crypto';
import { Refusal } from '../server/Refusal';
import type { Backend, Device } from './Backend';

/** The token is the app's name for its user, whom nobody else can speak for. */
export function answerDeviceCall(backend: Backend, name: string, body: Record<string, unknown>, token: string): object {
  const [, path, target] =
    /^POST \/(device\/new|(?:jellyseerr|jellyfin\/notify)\/generate-(device|user)-link)$/.exec(name) ?? [];
  if (!path) throw Refusal.empty(404);
  const device = body as Partial<Device>;
  if (path === 'device/new') {
    if (device.rcuid !== token || !device.deviceId) throw Refusal.json(400, { message: 'This device has no user.' });
    backend.devices.set(device.deviceId, { ...device, rcuid: token });
    return {};
  }
  const secret = randomBytes(16).toString('hex');
  backend.links.set(secret, { rcuid: token, deviceId: target === 'device' ? device.deviceId : undefined });
  return { link: `${backend.address}/notify/${secret}` };
}
