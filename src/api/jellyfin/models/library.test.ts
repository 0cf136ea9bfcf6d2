import { expect, it } from 'vitest';
import { UpdateMediaPathRequestDto } from './library';

it('always says where a library moves to, be it nowhere', () => {
  expect(UpdateMediaPathRequestDto.write(UpdateMediaPathRequestDto.build({ name: 'Films' }))).toEqual({
    Name: 'Films',
    PathInfo: {},
  });
});
