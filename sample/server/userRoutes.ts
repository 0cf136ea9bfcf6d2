import { randomBytes, randomInt } from 'node:crypto';
import { forAdministrators, forAnyone, type Routes } from './Call';
import { describeSession } from './describeSession';
import { describeUser } from './describeUser';
import { Refusal } from './Refusal';
import type { QuickConnect, Sample, SampleSession } from './Sample';
import { readDevice, signIn } from './signIn';
import { tellTime } from './tellTime';

/** Signing in, by name or with a code that another device approves. */
export const userRoutes: Routes = {
  'POST /Users/AuthenticateByName': forAnyone(({ body, sample, request }) => {
    const device = readDevice(request);
    const { Username, Pw } = body as { Username?: string; Pw?: string };
    const user = sample.users.find(({ name }) => name === Username?.toLowerCase());
    if (!user || user.password !== (Pw ?? '')) throw Refusal.error(401);
    return welcome(sample, signIn(sample, user, device));
  }),

  'POST /Users/AuthenticateWithQuickConnect': forAnyone(({ body, sample }) => {
    const request = findRequest(sample, (body as { Secret?: string }).Secret);
    if (!request.user) throw Refusal.error(401);
    sample.quickConnects = sample.quickConnects.filter(other => other !== request);
    const { AppName, DeviceName, DeviceId, AppVersion } = request;
    const device = { client: AppName, deviceName: DeviceName, deviceId: DeviceId, version: AppVersion };
    return welcome(sample, signIn(sample, request.user, device));
  }),

  'GET /QuickConnect/Enabled': forAnyone(() => true),

  'POST /QuickConnect/Initiate': forAnyone(({ sample, request }) => {
    const { client, deviceName, deviceId, version } = readDevice(request);
    const quickConnect: QuickConnect = {
      Authenticated: false,
      Secret: randomBytes(32).toString('hex').toUpperCase(),
      Code: String(randomInt(100_000, 1_000_000)),
      DeviceId: deviceId,
      DeviceName: deviceName,
      AppName: client,
      AppVersion: version,
      DateAdded: tellTime(),
    };
    sample.quickConnects.push(quickConnect);
    return quickConnect;
  }),

  'GET /QuickConnect/Connect': forAnyone(({ query, sample }) => {
    const { user, ...quickConnect } = findRequest(sample, query.text('secret'));
    return quickConnect;
  }),

  'POST /QuickConnect/Authorize': ({ query, sample, user }) => {
    const quickConnect = sample.quickConnects.find(({ Code }) => Code === query.text('code'));
    if (!quickConnect) throw Refusal.error(404);
    Object.assign(quickConnect, { Authenticated: true, DateAdded: tellTime(), user });
    return true;
  },

  'GET /Users/Public': forAnyone(({ sample }) => sample.users.map(user => describeUser(sample, user))),

  'GET /Users': forAdministrators(({ sample }) => sample.users.map(user => describeUser(sample, user))),

  'GET /Users/Me': ({ sample, user }) => describeUser(sample, user),
};

function findRequest(sample: Sample, secret: string | undefined): QuickConnect {
  const request = sample.quickConnects.find(({ Secret }) => Secret === secret);
  if (!request) throw Refusal.json(404, 'Unknown secret');
  return request;
}

function welcome(sample: Sample, session: SampleSession) {
  return {
    User: describeUser(sample, session.user),
    SessionInfo: describeSession(sample, session),
    AccessToken: session.token,
    ServerId: sample.id,
  };
}
