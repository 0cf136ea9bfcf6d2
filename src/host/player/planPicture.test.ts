import { expect, it } from 'vitest';
import { IDLE_STATE } from './idleState';
import { planPicture } from './planPicture';

it('draws in even sizes, also in an odd window before the film is known', () => {
  expect(planPicture(IDLE_STATE, { width: 1049.5, height: 875 }, 'auto').size).toEqual({ width: 1050, height: 876 });
});
