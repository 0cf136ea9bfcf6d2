import type { SendRequest } from '../../platform/Requests';
import type { VideoSite } from './VideoSite';

const ADDRESS = 'https://www.youtube.com/youtubei/v1';
/** The site sends whole streams to its clients on devices only. */
const CLIENT = { clientName: 'ANDROID_VR', clientVersion: '1.61.48', androidSdkVersion: 32, hl: 'en' };
const TIMEOUTS = { connectTimeoutMs: 5000, readTimeoutMs: 10_000 };

interface PlayerAnswer {
  playabilityStatus?: { status?: string; reason?: string };
  videoDetails?: {
    title?: string;
    author?: string;
    shortDescription?: string;
    lengthSeconds?: string;
    thumbnail?: { thumbnails?: { url: string; width: number }[] };
  };
  streamingData?: { formats?: { url?: string; height?: number }[] };
}

export function createVideoSite(sendRequest: SendRequest): VideoSite {
  const ask = async (question: string, about: object): Promise<unknown> => {
    const answer = await sendRequest({
      method: 'POST',
      url: `${ADDRESS}/${question}?prettyPrint=false`,
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify({ ...about, context: { client: CLIENT } }),
      ...TIMEOUTS,
    });
    if (!answer.ok) throw new Error(`The video site answers ${answer.status}`);
    return answer.json();
  };
  return {
    async findVideo(id) {
      const { playabilityStatus, videoDetails, streamingData } = (await ask('player', { videoId: id })) as PlayerAnswer;
      const formats = streamingData?.formats?.filter(({ url }) => url) ?? [];
      if (formats.length === 0) throw new Error(`No stream: ${playabilityStatus?.reason ?? playabilityStatus?.status}`);
      const pictures = videoDetails?.thumbnail?.thumbnails?.toSorted((a, b) => a.width - b.width) ?? [];
      return {
        id,
        title: videoDetails?.title ?? '',
        author: videoDetails?.author,
        description: videoDetails?.shortDescription,
        durationSeconds: Number(videoDetails?.lengthSeconds) || 0,
        pictureUrl: pictures[Math.floor(pictures.length / 2)]?.url,
        streams: formats.toSorted((a, b) => (a.height ?? 0) - (b.height ?? 0)).map(({ url }) => url!),
      };
    },

    async listPlaylist(id) {
      const answer = JSON.stringify(await ask('browse', { browseId: `VL${id}` }));
      // The list lies deep inside a description of the site's page, whose form changes.
      return [...new Set(Array.from(answer.matchAll(/"videoId":"([\w-]+)"/g), ([, videoId]) => videoId!))];
    },
  };
}
