import { expect, it, vi } from 'vitest';
import { createVideoSite } from './createVideoSite';
import { listTrailers } from './listTrailers';
import { pageOfTrailer, readTrailerAddress } from './readTrailerAddress';

const LIST = Array.from({ length: 7 }, (_, index) => `listed-${index}`);

/** Answers as the site does: videos by their id, of which one is for nobody. */
const sendRequest = vi.fn(async ({ url, body }: { url: string; body?: unknown }) => {
  const { videoId, browseId } = JSON.parse(String(body));
  if (url.includes('/browse'))
    return Response.json({ deep: browseId === 'VLmine' && LIST.map(videoId => ({ videoId })) });
  if (videoId === 'private-1') return Response.json({ playabilityStatus: { status: 'LOGIN_REQUIRED' } });
  return Response.json({
    videoDetails: { title: `Trailer ${videoId}`, lengthSeconds: '95' },
    streamingData: {
      formats: [
        { url: 'https://cdn/720', height: 720 },
        { url: 'https://cdn/360', height: 360 },
      ],
    },
  });
});

it('finds the videos behind all addresses of a film, and the best stream of each', async () => {
  const log = vi.fn();
  const addresses = [
    'https://www.youtube.com/watch?v=private-1',
    'https://youtu.be/abcdef-1',
    'plugin://plugin.video.youtube/play/?video_id=abcdef-2',
    'https://www.youtube.com/playlist?list=mine',
    'https://elsewhere.example/trailer.mp4',
  ];
  const found = await listTrailers(createVideoSite(sendRequest), addresses, log);
  expect(found.map(({ id }) => id)).toEqual(['abcdef-1', 'abcdef-2', ...LIST.slice(0, 5)]);
  expect(found[0]).toMatchObject({ title: 'Trailer abcdef-1', durationSeconds: 95 });
  expect(found[0]!.streams.at(-1)).toBe('https://cdn/720');
  expect(log).toHaveBeenCalledTimes(1);
});

it.each([
  ['https://www.youtube.com/embed/abcdef-1', 'abcdef-1', 'https://www.youtube.com/embed/abcdef-1'],
  ['plugin://plugin.video.youtube/?video_id=a&b', 'a', 'https://www.youtube.com/watch?v=a'],
  ['ftp://youtube.com/watch?v=abcdef', undefined, undefined],
  ['javascript:alert(1)//youtube', undefined, undefined],
  ['no address', undefined, undefined],
])('reads %s', (address, videoId, page) => {
  expect(readTrailerAddress(address)?.videoId).toBe(videoId);
  expect(pageOfTrailer(address)).toBe(page);
});
