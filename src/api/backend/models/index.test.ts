import { describe, expect, it } from 'vitest';
import {
  CalendarMovieItem,
  CalendarShowItem,
  GetpopularmoviesResponse,
  GettrendingshowsResponse,
  NewDeviceRequestDto,
  TraktAirs,
  TraktDeviceCodeResponse,
} from '.';

describe('the calendar', () => {
  it('gives an episode that nothing is known of an empty show', () => {
    const item = CalendarShowItem.read({ first_aired: '2024-03-07T01:00:00-05:00' });
    expect(item).toEqual({ firstAired: '2024-03-07T06:00:00.000Z', episode: {}, show_: {} });
    expect(CalendarShowItem.write(item)).toEqual({ first_aired: '2024-03-07T06:00:00.000Z', episode: {}, show: {} });
  });

  it('holds the day of a film, and none without one', () => {
    const item = CalendarMovieItem.read({ released: '2024-03-07T00:00:00.000Z', movie: { title: 'Meridian Nine' } });
    expect(CalendarMovieItem.write(item)).toEqual({ released: '2024-03-07', movie: { title: 'Meridian Nine' } });
    expect(() => CalendarMovieItem.read({ movie: {} })).toThrow('"CalendarMovieItem" with null for non-nullable field');
  });
});

describe('a list of titles', () => {
  it('has the fields that Trakt leaves empty unset', () => {
    const json = { data: [{ watchers: 12, show: { year: 2024, ids: null }, tagline: null, airs: { day: 'Friday' } }] };
    expect(GettrendingshowsResponse.read(json)).toEqual({
      data: [{ watchers: 12, show_: { year: 2024 }, airs: { day: 'friday' } }],
    });
    expect(GetpopularmoviesResponse.read({ data: [{ rating: 7.5 }] })).toEqual({ data: [{ rating: 7.5 }] });
  });

  it('fails as a whole, and names the missing field as we call it', () => {
    expect(() => GettrendingshowsResponse.read({ data: [{ watchers: 1 }, { show: {} }] })).toThrow(
      'Tried to construct class "GettrendingshowsResponseDataInner" with null for non-nullable field "watchers".',
    );
  });
});

it('takes a weekday by its name in either spelling, and no other', () => {
  for (const day of ['Friday', 'friday']) expect(TraktAirs.write(TraktAirs.read({ day }))).toEqual({ day: 'Friday' });
  expect(() => TraktAirs.read({ day: 'FRI' })).toThrow('TraktAirsDayEnum');
});

it('registers a device with the three things that must be there', () => {
  const device = { name: 'Sofa', rcuid: 'u1', os: 'LINUX' };
  const sent = NewDeviceRequestDto.write(NewDeviceRequestDto.read({ ...device, firebaseMessagingToken: null }));
  expect(JSON.stringify(sent)).toBe(JSON.stringify(device));
  expect(() => NewDeviceRequestDto.read({ ...device, os: 'HORIZONOS' })).toThrow('NewDeviceRequestDtoOsEnum');
  expect(() => NewDeviceRequestDto.read({ name: 'Sofa', os: 'LINUX' })).toThrow('"rcuid"');
});

it('never prints the code that a sign-in is polled with', () => {
  const answer = TraktDeviceCodeResponse.read({ device_code: 'd3v1c3', user_code: 'ABCD' });
  const printed = TraktDeviceCodeResponse.print(answer, '');
  expect(printed).toContain('userCode=ABCD');
  expect(printed).not.toContain('d3v1c3');
});
