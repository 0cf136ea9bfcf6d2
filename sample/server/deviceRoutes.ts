import { forAdministrators, type Routes } from './Call';
import { describeSession } from './describeSession';
import { Refusal } from './Refusal';
import type { Capabilities, SampleSession } from './Sample';

export const deviceRoutes: Routes = {
  'GET /Sessions': ({ query, sample, session }) => {
    const deviceId = query.text('deviceId');
    const isControlled = query.id('controllableByUserId') !== undefined;
    const activeSince = Date.now() - (query.number('activeWithinSeconds') ?? Number.POSITIVE_INFINITY) * 1000;
    return latestOfEachDevice(sample.sessions)
      .filter(other => session.user.policy.IsAdministrator || other.user === session.user)
      .filter(other => !deviceId || other.deviceId === deviceId)
      .filter(other => !isControlled || other.capabilities.SupportsMediaControl)
      .filter(other => Date.parse(other.lastSeenAt) >= activeSince)
      .map(other => describeSession(sample, other));
  },

  'POST /Sessions/Capabilities/Full': ({ body, session }) => {
    const told = body as Partial<Capabilities>;
    session.capabilities = {
      PlayableMediaTypes: told.PlayableMediaTypes ?? [],
      SupportedCommands: told.SupportedCommands ?? [],
      SupportsMediaControl: told.SupportsMediaControl ?? false,
      SupportsPersistentIdentifier: told.SupportsPersistentIdentifier ?? false,
    };
  },

  'GET /Devices': forAdministrators(({ query, sample }) => {
    const userId = query.id('userId');
    const sessions = latestOfEachDevice(sample.sessions).filter(({ user }) => !userId || user.id === userId);
    const devices = sessions.map(session => ({
      Name: session.deviceName,
      CustomName: sample.deviceNames.get(session.deviceId),
      Id: session.deviceId,
      LastUserName: session.user.name,
      AppName: session.client,
      AppVersion: session.version,
      LastUserId: session.user.id,
      DateLastActivity: session.lastSeenAt,
      Capabilities: session.capabilities,
    }));
    return { Items: devices, TotalRecordCount: devices.length, StartIndex: 0 };
  }),

  /** Signs the devices out. */
  'DELETE /Devices': forAdministrators(({ query, sample }) => {
    const ids = query.texts('id');
    const known = new Set(sample.sessions.map(({ deviceId }) => deviceId));
    if (!ids.every(id => known.has(id))) throw Refusal.problem(404);
    sample.sessions = sample.sessions.filter(({ deviceId }) => !ids.includes(deviceId));
  }),

  'GET /Devices/Options': forAdministrators(({ query, sample }) => {
    const id = query.text('id')!;
    const name = sample.deviceNames.get(id);
    if (name === undefined) throw Refusal.problem(404);
    return { Id: 1 + [...sample.deviceNames.keys()].indexOf(id), DeviceId: id, CustomName: name };
  }),

  'POST /Devices/Options': forAdministrators(({ body, query, sample }) => {
    const { CustomName } = body as { CustomName?: string | null };
    sample.deviceNames.set(query.text('id')!, CustomName ?? '');
  }),
};

/** Latest first. */
function latestOfEachDevice(sessions: SampleSession[]): SampleSession[] {
  const sorted = sessions.toSorted((a, b) => b.lastSeenAt.localeCompare(a.lastSeenAt));
  return sorted.filter(({ deviceId }, index) => sorted.findIndex(other => other.deviceId === deviceId) === index);
}
