import { existsSync, readFileSync } from 'node:fs';
import { createSecureContext, rootCertificates, type SecureContext } from 'node:tls';
import { buildConnector } from 'undici';
import { nameTrouble } from './nameTrouble';

/**
 * Opens connections. The system may trust more certificates than Node does, such as those of a home's own authority;
 * reading them takes a while, so that waits for the first server that needs them.
 */
export function createConnector(timeoutMs: number): buildConnector.connector {
  let connect = buildConnector({ timeout: timeoutMs });
  let knowsSystem = false;
  return (options, done) =>
    connect(options, (...result) => {
      const isUntrusted = result[0] && nameTrouble(result[0]) === 'untrustedCertificate';
      const secureContext = isUntrusted && !knowsSystem && readSystemTrust();
      if (!secureContext) return done(...result);
      knowsSystem = true;
      connect = buildConnector({ timeout: timeoutMs, secureContext });
      connect(options, done);
    });
}

function readSystemTrust(): SecureContext | undefined {
  const files = ['/etc/ssl/certs/ca-certificates.crt', '/etc/pki/tls/certs/ca-bundle.crt'];
  const file = process.env.SSL_CERT_FILE ?? files.find(existsSync);
  return file ? createSecureContext({ ca: [...rootCertificates, readFileSync(file, 'utf8')] }) : undefined;
}
