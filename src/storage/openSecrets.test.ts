import { randomBytes } from 'node:crypto';
import { existsSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:net';
import { join } from 'node:path';
import { expect, it, onTestFinished, vi } from 'vitest';
import { askKeyRing } from './askKeyRing';
import { makeTestFolder } from './makeTestFolder';
import { openSecrets } from './openSecrets';

const noKeyRing = async () => undefined;

it('has its key in the key ring, and counts texts as absent while that is away', async () => {
  const folder = makeTestFolder();
  const key = randomBytes(32);
  const encrypted = await openSecrets(folder, async () => key).encrypt('token');
  expect(existsSync(join(folder, 'secrets.key'))).toBe(false);

  const withoutRing = openSecrets(folder, noKeyRing);
  expect(await withoutRing.decrypt(encrypted)).toBeUndefined();
  const encryptedSince = await withoutRing.encrypt('new token');

  const withRing = openSecrets(folder, async () => key);
  expect(await withRing.decrypt(encrypted)).toBe('token');
  expect(await withRing.decrypt(encryptedSince)).toBe('new token');
});

it('makes a key file for the user alone where there is no key ring', async () => {
  const folder = makeTestFolder();
  const encrypted = await openSecrets(folder, noKeyRing).encrypt('Straße 東京');
  expect(statSync(join(folder, 'secrets.key')).mode & 0o777).toBe(0o600);
  expect(await openSecrets(folder, noKeyRing).decrypt(encrypted)).toBe('Straße 東京');
});

it('takes for absent what was changed, is no secret, or lost its key', async () => {
  const folder = makeTestFolder();
  const secrets = openSecrets(folder, noKeyRing);
  const encrypted = await secrets.encrypt('token');
  const changed = encrypted.replace(/.(?=.{8}$)/, letter => (letter === 'A' ? 'B' : 'A'));
  for (const text of [changed, 'token', '', 'file:', 'ring:AAAA']) expect(await secrets.decrypt(text)).toBeUndefined();
  rmSync(join(folder, 'secrets.key'));
  expect(await secrets.decrypt(encrypted)).toBeUndefined();
});

it.each(['', 'short'])('makes a new key where a full disk has left only a part of one: "%s"', async rest => {
  const folder = makeTestFolder();
  writeFileSync(join(folder, 'secrets.key'), rest);
  const encrypted = await openSecrets(folder, noKeyRing).encrypt('token');
  expect(await openSecrets(folder, noKeyRing).decrypt(encrypted)).toBe('token');
});

it.runIf(process.platform === 'linux')('does not wait for a key ring that never answers', async () => {
  const bus = join(makeTestFolder(), 'bus');
  const silentBus = createServer(socket => socket.unref()).listen(bus);
  onTestFinished(() => void silentBus.close());
  vi.stubEnv('DBUS_SESSION_BUS_ADDRESS', `unix:path=${bus}`);
  onTestFinished(() => void vi.unstubAllEnvs());
  expect(await askKeyRing(500)).toBeUndefined();
});

it('does without a key ring where no process can start', async () => {
  vi.spyOn(process, 'execPath', 'get').mockReturnValue('/nowhere');
  onTestFinished(() => void vi.restoreAllMocks());
  expect(await askKeyRing()).toBeUndefined();
});
