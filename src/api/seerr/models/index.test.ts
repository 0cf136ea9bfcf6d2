import { describe, expect, it } from 'vitest';
import {
  DiscoverSlider,
  MediaRequest,
  MovieDetails,
  PersonResult,
  PlexDevice,
  RequestPostRequest,
  SearchGet200Response,
} from '.';

const film = { id: 1, mediaType: 'movie', title: 'The Salt Lantern' };
const series = { id: 2, mediaType: 'tv', name: 'Harbour Lights' };

describe('a search entry', () => {
  const find = (entry: object) => SearchGet200Response.read({ results: [structuredClone(entry)] });

  it.each([
    ['a film fits every kind', film, ['MovieResult', 'TvResult', 'PersonResult']],
    ['a series is no film', series, ['TvResult', 'PersonResult']],
    ['a person known for a film is not read as one', { id: 3, mediaType: 'person', knownFor: [film] }, ['TvResult']],
  ])('%s', (_, entry, kinds) => {
    const [found] = find(entry).results!;
    expect(Object.keys(found!)).toEqual(kinds);
  });

  it('is written back as the one object that it was', () => {
    for (const entry of [film, series]) expect(SearchGet200Response.write(find(entry))).toEqual({ results: [entry] });
  });

  it('fails the whole answer when it fits nothing', () => {
    expect(() => find({ id: 'x' })).toThrow('failed to deserialize to any of the provided types: ');
  });
});

it('knows a person for series only, as a film fits both kinds', () => {
  const person = PersonResult.read({ id: 3, knownFor: [{ ...series }] });
  expect(person).toEqual({ id: 3, mediaType: 'person', knownFor: [{ is: 'TvResult', value: series }] });
  expect(PersonResult.write(person)).toEqual({ id: 3, mediaType: 'person', knownFor: [series] });
  expect(() => PersonResult.read({ knownFor: [{ ...film }] })).toThrow('more than one match found: ');
});

it('asks for a title with exactly what the server wants', () => {
  const body = (draft: Partial<RequestPostRequest>) =>
    JSON.stringify(RequestPostRequest.write(RequestPostRequest.build(draft)));
  expect(body({ mediaId: 550, mediaType: 'movie' })).toBe('{"mediaType":"movie","mediaId":550}');
  expect(body({ seasons: [1, 2], mediaId: 7, mediaType: 'tv', userId: undefined })).toBe(
    '{"mediaType":"tv","mediaId":7,"seasons":[1,2]}',
  );
  expect(() => body({ mediaId: 550 })).toThrow('"mediaType"');
});

it('reads who changed a request, by name or as a user', () => {
  const request = { id: 1, status: 2 };
  for (const modifiedBy of ['ada', { id: 4, email: 'ada@example.org' }]) {
    const json = { ...request, modifiedBy };
    expect(MediaRequest.write(MediaRequest.read(structuredClone(json)))).toEqual(json);
  }
});

it('keeps a film whose clips come from unknown places, without those clips', () => {
  const clip = { type: 'Behind the Scenes', site: 'YouTube' };
  const details = MovieDetails.read({ id: 1, relatedVideos: [{ site: 'Vimeo' }, clip, { type: 'Recap' }] });
  expect(details.relatedVideos).toEqual([{ type: 'behindTheScenes', site: 'youTube' }]);
  expect(MovieDetails.write(details)).toEqual({ id: 1, relatedVideos: [clip] });
});

it('writes what a server misses when it is left out', () => {
  const slider = DiscoverSlider.write(DiscoverSlider.build({ id: 1, type: 2, isBuiltIn: true, enabled: false }));
  expect(slider).toMatchObject({ title: null, data: null });

  const names = ['name', 'product', 'productVersion', 'platform', 'device', 'clientIdentifier', 'createdAt'];
  const device = Object.fromEntries([...names, 'lastSeenAt'].map(name => [name, 'x']));
  expect(PlexDevice.write(PlexDevice.read({ ...device, owned: false }))).toMatchObject({
    provides: [],
    connection: [],
  });
  expect(() => PlexDevice.read(device)).toThrow('"owned"');
});
