import { createUsers } from '../server/createUsers';

export interface Account {
  id: number;
  name: string;
  email: string;
  /** A sum of bits: 2 may do everything, 32 may request. */
  permissions: number;
  /** How many films and seasons a week. Absent: as many as they like. */
  quota?: number;
  /** At the media server. Absent: the account is known here only. */
  mediaPassword?: string;
}

export const LOCAL_PASSWORD = 'sample';

const PERMISSIONS: Record<string, number> = { anna: 2, ben: 32, mia: 0 };

/** The users of the media server, and "leo", whose quota is used up. */
export function createAccounts(): Account[] {
  const users = createUsers().map(({ name, password }) => ({
    name,
    permissions: PERMISSIONS[name] ?? 32,
    mediaPassword: password,
  }));
  return [...users, { name: 'leo', permissions: 32, quota: 1 }].map((account, index) => ({
    id: index + 1,
    email: `${account.name}@sample.example`,
    ...account,
  }));
}
