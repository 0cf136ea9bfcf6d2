import { expect, it } from 'vitest';
import { MovieDetails } from './media';

it('reads a film without the videos of kinds and sites that are new', () => {
  const film = MovieDetails.read({
    relatedVideos: [
      { site: 'YouTube', key: 'a', type: 'Trailer' },
      { site: 'Vimeo', key: 'b', type: 'Trailer' },
      { site: 'YouTube', key: 'c', type: 'Hologram' },
    ],
  });
  expect(film.relatedVideos?.map(video => video.key)).toEqual(['a']);
});
