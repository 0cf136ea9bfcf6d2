import { readFileSync, symlinkSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, it } from 'vitest';
import { makeTestFolder } from './makeTestFolder';
import { openPreferences } from './openPreferences';

it('keeps preferences for the next start, until they are removed', () => {
  const folder = makeTestFolder();
  const preferences = openPreferences(folder);
  preferences.store('theme', 'dark');
  preferences.store('volume', 0.5);
  preferences.store('rememberMeKey', true);
  preferences.store('volume');
  expect(openPreferences(folder).all()).toEqual({ theme: 'dark', rememberMeKey: true });
});

it('keeps a damaged file aside, and says where', () => {
  const folder = makeTestFolder();
  writeFileSync(join(folder, 'preferences.json'), '{ "theme": "da');
  const preferences = openPreferences(folder);
  const [keptFile] = /\/\S+\.json/.exec(preferences.trouble!.message)!;
  preferences.store('theme', 'light');
  expect(readFileSync(keptFile, 'utf8')).toBe('{ "theme": "da');
  expect(openPreferences(folder)).toMatchObject({ trouble: undefined });
  expect(openPreferences(folder).all()).toEqual({ theme: 'light' });
});

it.runIf(process.platform === 'linux')('loses nothing when the disk is full', () => {
  const folder = makeTestFolder();
  const preferences = openPreferences(folder);
  preferences.store('theme', 'dark');
  symlinkSync('/dev/full', join(folder, 'preferences.json.new'));
  expect(() => preferences.store('theme', 'light')).toThrow(`no room for the file ${folder}`);
  expect(openPreferences(folder).all()).toEqual({ theme: 'dark' });
});
