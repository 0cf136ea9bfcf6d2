import { expect, it } from 'vitest';
import { UserPolicy } from '../../api/jellyfin/models';
import { isLimited } from './cachedRecords';

it.each([
  [false, { MaxParentalRating: null, BlockedTags: [], AllowedTags: [], EnableContentDownloading: true }],
  [true, { MaxParentalRating: 0 }],
  [true, { BlockedTags: ['scary'] }],
  [true, { AllowedTags: ['kids'] }],
  [true, { EnableContentDownloading: false }],
])('says %s of whether a user is limited whose server tells %j', (expected, policy) => {
  const required = { AuthenticationProviderId: 'a', PasswordResetProviderId: 'b' };
  expect(isLimited(UserPolicy.read({ ...required, ...policy }))).toBe(expected);
});
