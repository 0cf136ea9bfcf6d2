import { expect, it } from 'vitest';
import { readStartArguments } from './readStartArguments';

it.each([
  [[], {}],
  [['--tv'], { deviceKind: 'tv' }],
  [['--device', 'phone', 'quorvin://tv.example/'], { deviceKind: 'phone', appLink: 'quorvin://tv.example/' }],
  [['--gapplication-service', 'Multi_window', '3'], {}],
  [['xr_control_only'], { window: { shows: 'controls' } }],
  [['xr_control_only', 'seven', '{"playbackState'], { window: { shows: 'controls' } }],
  [
    ['xr_video_only', '7', '{"baseUrl":"https://a.example","authHeader":"Token=\\"t\\"","playbackState":{"queue":[]}}'],
    { window: { shows: 'film', number: 7, message: '{"playbackState":{"queue":[]}}' } },
  ],
])('takes %j from a desktop or a tester', (args, expected) => {
  expect(readStartArguments(args)).toEqual(expected);
});

it('names the kinds of device to who asks for another', () => {
  expect(() => readStartArguments(['--device', 'watch'])).toThrow('--device is one of phone, tablet, tv, desktop.');
});
