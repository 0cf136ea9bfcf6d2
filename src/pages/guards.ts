/** What the guards ask about the user. */
export interface Session {
  hasServers: boolean;
  hasCurrentServer: boolean;
  isSignedIn: boolean;
  /** Hasn't been told yet what the app can do. */
  isNewcomer?: boolean;
  mustSignInForDownloads?: boolean;
  isAdministrator?: boolean;
  /** A remote control is no tool to write a password with. Who is still signed in and has none is chosen by name. */
  signsInByCode?: boolean;
}

/** Tells where to go instead; nothing lets the user in. */
export type Guard = (session: Session, values: Record<string, unknown>) => string | undefined;

/** For the pages on which a user signs in. */
export const serverChosen: Guard = session => {
  if (!session.hasServers) return '/server/add';
  if (!session.hasCurrentServer) return '/server/select';
};

/** For what belongs to a user. */
export const signedIn: Guard = (session, values) => {
  const elsewhere = serverChosen(session, values);
  if (elsewhere || session.isSignedIn) return elsewhere;
  return session.signsInByCode ? '/server/quickconnect' : '/server/login';
};

/** For every page of the main frame. One without its item can only lead home. */
export const frameGuard: Guard = (session, values) => {
  const elsewhere = signedIn(session, values) ?? (session.isNewcomer ? '/onboarding' : undefined);
  return elsewhere ?? ((values.itemId ?? values.parentId) === '' ? '/?transparent=true' : undefined);
};

/** For what changes the server for everybody. */
export const administratorsOnly: Guard = (session, values) =>
  frameGuard(session, values) ?? (session.isAdministrator ? undefined : '/settings');

export const downloadsAllowed: Guard = (session, values) =>
  session.mustSignInForDownloads ? signedIn(session, values) : undefined;

export const downloadsChosen: Guard = (session, values) => {
  const { itemIds } = values as { itemIds?: string[] };
  return downloadsAllowed(session, values) ?? (itemIds?.length ? undefined : '/downloads');
};
