// A process of its own: a key ring that hangs stops the thread that asks it.
import { randomBytes } from 'node:crypto';
import { Entry } from '@napi-rs/keyring';

// Without this name Linux may give a ring that its kernel forgets when the machine is switched off.
const entry = new Entry('Quorvin', 'secrets', { linux: { store: 'secret-service' } });
process.send?.('found');
process.send?.(entry.getPassword() ?? makeKey());

function makeKey() {
  const key = randomBytes(32).toString('base64');
  entry.setPassword(key);
  return key;
}
