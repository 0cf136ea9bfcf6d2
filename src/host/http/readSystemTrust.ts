import { existsSync, readFileSync, statSync } from 'node:fs';
import { createSecureContext, rootCertificates, type SecureContext } from 'node:tls';

let known: { changedAt: number; trust: SecureContext } | undefined;

/**
 * The certificates that the system trusts, such as those of a home's own authority, beside Node's own. Reading them
 * takes a while, so that waits for the first server that needs them, and is done again only once there are others.
 */
export function readSystemTrust(): SecureContext | undefined {
  const files = ['/etc/ssl/certs/ca-certificates.crt', '/etc/pki/tls/certs/ca-bundle.crt'];
  const file = process.env.SSL_CERT_FILE ?? files.find(existsSync);
  if (!file) return undefined;
  const changedAt = statSync(file).mtimeMs;
  if (known?.changedAt !== changedAt) {
    known = { changedAt, trust: createSecureContext({ ca: [...rootCertificates, readFileSync(file, 'utf8')] }) };
  }
  return known.trust;
}
