import type { SecureContext } from 'node:tls';
import { nameTrouble } from './nameTrouble';
import { readSystemTrust } from './readSystemTrust';

let systemTrust: SecureContext | undefined;

/**
 * Connects with the certificates that Node knows and, from the first server on that needs them, the system's too. The
 * user may just have added one there.
 */
export async function withTrust<Result>(connect: (trust?: SecureContext) => Promise<Result>): Promise<Result> {
  const trust = systemTrust;
  try {
    return await connect(trust);
  } catch (error) {
    if (nameTrouble(error) !== 'untrustedCertificate') throw error;
    systemTrust = readSystemTrust();
    if (systemTrust === trust) throw error;
    return connect(systemTrust);
  }
}
