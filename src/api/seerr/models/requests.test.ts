import { expect, it } from 'vitest';
import { MediaRequest } from './requests';

it.each([{ id: 7, displayName: 'Ada' }, 'ada'])('keeps who changed a request: %j', modifiedBy => {
  const json = { id: 1, status: 2, modifiedBy };
  expect(MediaRequest.write(MediaRequest.read(structuredClone(json)))).toEqual(json);
});

it('refuses a request that was changed by a user without an id', () => {
  expect(() => MediaRequest.read({ id: 1, status: 2, modifiedBy: { displayName: 'Ada' } })).toThrow(
    "'MediaRequestModifiedBy'",
  );
});
