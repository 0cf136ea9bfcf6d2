import { forAdministrators, forAnyone, type Routes } from './Call';
import { describeUser } from './describeUser';
import { Refusal } from './Refusal';
import { signIn } from './signIn';

export const frameRoutes: Routes = {
  'GET /System/Info/Public': forAnyone(({ sample }) => ({
    LocalAddress: sample.address,
    ServerName: sample.name,
    Version: sample.version,
    ProductName: 'Jellyfin Server',
    OperatingSystem: '',
    Id: sample.id,
    StartupWizardCompleted: true,
  })),

  'POST /Users/AuthenticateByName': forAnyone(({ body, sample, request }) => {
    const { Username, Pw } = body as { Username?: string; Pw?: string };
    const user = sample.users.find(({ name }) => name === Username?.toLowerCase());
    if (!user || user.password !== (Pw ?? '')) throw Refusal.error(401);
    const session = signIn(sample, user, request);
    return { User: describeUser(sample, user), AccessToken: session.token, ServerId: sample.id };
  }),

  'GET /Users': forAdministrators(({ sample }) => sample.users.map(user => describeUser(sample, user))),

  'GET /Users/Me': ({ sample, user }) => describeUser(sample, user),
};
