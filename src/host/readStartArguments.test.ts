import { expect, it } from 'vitest';
import { readStartArguments } from './readStartArguments';

it.each([
  [[], {}],
  [['--tv'], { deviceKind: 'tv' }],
  [['--device', 'phone', 'quorvin://tv.example/'], { deviceKind: 'phone', appLink: 'quorvin://tv.example/' }],
  [['discoverTvShows'], { appLink: '/discover/show' }],
  [['action_library_7'], { appLink: '/library/7' }],
  [['--gapplication-service', 'Multi_window', '3'], {}],
  [['multi_window', '3', ''], { window: { shows: 'film', number: 3 } }],
  [['xr_control_only'], { window: { shows: 'controls' } }],
  [['xr_control_only', 'seven', '{"playbackState'], { window: { shows: 'controls' } }],
  [
    ['xr_video_only', '7', '{"baseUrl":"https://a.example","authHeader":"Token=\\"t\\"","playbackState":{"queue":[]}}'],
    { window: { shows: 'film', number: 7, message: '{"playbackState":{"queue":[]}}' } },
  ],
])('takes %j from a desktop or a tester', (args, expected) => {
  expect(readStartArguments(args)).toEqual(expected);
});

it.each([
  [['--device', 'watch'], '--device is one of phone, tablet, tv, desktop.'],
  [['multi_window'], 'args must have at least 2 elements'],
])('does not start with %j, and says why', (args, reason) => {
  expect(() => readStartArguments(args)).toThrow(reason);
});
