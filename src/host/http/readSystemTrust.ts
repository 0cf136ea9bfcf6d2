import { existsSync, readFileSync } from 'node:fs';
import { createSecureContext, rootCertificates, type SecureContext } from 'node:tls';

/**
 * The certificates that the system trusts, such as those of a home's own authority, beside Node's own. Reading them
 * takes a while, so that waits for the first server that needs them.
 */
export function readSystemTrust(): SecureContext | undefined {
  const files = ['/etc/ssl/certs/ca-certificates.crt', '/etc/pki/tls/certs/ca-bundle.crt'];
  const file = process.env.SSL_CERT_FILE ?? files.find(existsSync);
  return file ? createSecureContext({ ca: [...rootCertificates, readFileSync(file, 'utf8')] }) : undefined;
}
