import { randomUUID } from 'node:crypto';

/** As the server makes them: 32 digits. */
export function createId(): string {
  return randomUUID().replaceAll('-', '');
}
