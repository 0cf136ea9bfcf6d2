import { expect, it } from 'vitest';
import { date } from './scalars';

it.each([
  ['2024-03-05', '2024-03-05'],
  ['2024-03-05T23:30:00', '2024-03-05'],
  ['2024-03-05T23:30:00Z', '2024-03-05'],
  ['2024-03-05T23:30:00-02:00', '2024-03-06'],
])('reads %s as the day %s', (json, day) => expect(date.read(json)).toBe(day));

it.each(['2024-02-30', 'soon', '', 20240305])('takes %j for no day', json => expect(() => date.read(json)).toThrow());
