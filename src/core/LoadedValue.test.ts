import { expect, it } from 'vitest';
import { LoadedValue } from './LoadedValue';

it('drops an older answer that comes after the newer one', async () => {
  const answers: ((value: string) => void)[] = [];
  const value = new LoadedValue<string>(() => new Promise(answer => answers.push(answer)));
  const older = value.reload();
  const newer = value.reload();
  answers[1]!('newer');
  await newer;
  answers[0]!('older');
  await older;
  expect(value.getState()).toEqual({ value: 'newer', status: 'loaded' });
});
