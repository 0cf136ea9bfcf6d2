/** What the guards ask about the user. */
export interface Session {
  hasServers: boolean;
  hasCurrentServer: boolean;
  isSignedIn: boolean;
  isOnboarded: boolean;
  mustSignInForDownloads: boolean;
}

/** Tells where to go instead; nothing lets the user in. */
export type Guard = (session: Session, values: Record<string, unknown>) => string | undefined;

const signedIn: Guard = session => {
  if (!session.hasServers) return '/server/add';
  if (!session.hasCurrentServer) return '/server/select';
  if (!session.isSignedIn) return '/server/login';
};

/** For every page of the main frame. One without its item can only lead home. */
export const frameGuard: Guard = (session, values) => {
  const elsewhere = signedIn(session, values) ?? (session.isOnboarded ? undefined : '/onboarding');
  return elsewhere ?? ((values.itemId ?? values.parentId) === '' ? '/?transparent=true' : undefined);
};

export const downloadsAllowed: Guard = (session, values) =>
  session.mustSignInForDownloads ? signedIn(session, values) : undefined;

export const downloadsChosen: Guard = (session, values) => {
  if (!session.mustSignInForDownloads) return;
  const { itemIds } = values as { itemIds?: string[] };
  return signedIn(session, values) ?? (itemIds?.length ? undefined : '/downloads');
};
