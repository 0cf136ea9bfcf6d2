import { expect, it } from 'vitest';
import { initialsOf } from './initialsOf';

it.each([
  ['anna', 'A'],
  ['north wind rose', 'NW'],
  ['  Élodie   de Wit ', 'ÉD'],
  ['𝒜da', '𝒜'],
  ['', ''],
])('shortens "%s" to "%s"', (name, initials) => {
  expect(initialsOf(name)).toBe(initials);
});
