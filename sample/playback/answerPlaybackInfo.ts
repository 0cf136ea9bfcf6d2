/*
 * Answers a player's question about playback with the versions of an item, each with what the
 * device can do with it. The item's sources are found first, then each is planned against the
 * device's profile, and the plan is written into a copy of the source. Where the plan has a
 * transcoding, the copy also carries its address. The versions in one answer share one play
 * session id.
 */
import type { Call } from '../server/Call';
import { createId } from '../server/createId';
import { addressOfEncoding } from './addressOfEncoding';
import { findItem, listSources } from './findSource';
import type { MediaSource, MediaStream } from './MediaSource';
import type { PlaybackRequest } from './PlaybackRequest';
import { planPlayback } from './planPlayback';
import { nameFormat, type SubtitleDelivery } from './planSubtitles';

/** Tells how the device that asks can play each version of an item. */
export function answerPlaybackInfo(call: Call) {
  const wanted = (call.body ?? {}) as PlaybackRequest;
  const sources = listSources(findItem(call));
  // Without a version in the question, the one that bears the item's own id is meant, and failing
  // that the first.
  const own = sources.find(({ Id }) => Id === (wanted.MediaSourceId ?? call.path.itemId));
  const playSessionId = createId();
  // A known version is answered alone, an unknown one with all versions. Without a device profile
  // there is nothing to plan, so the sources go out as they are.
  const MediaSources = (wanted.MediaSourceId && own ? [own] : sources).map(source =>
    wanted.DeviceProfile ? describe(source, call, playSessionId, wanted, source === (own ?? sources[0])) : source,
  );
  if (MediaSources.length === 0) return { MediaSources, ErrorCode: 'NoCompatibleStream' };
  return { MediaSources, PlaySessionId: playSessionId };
}

function describe(
  source: MediaSource,
  { path, session }: Call,
  playSessionId: string,
  wanted: PlaybackRequest,
  isMeant: boolean,
): MediaSource {
  const itemId = addDashes(path.itemId!);
  // Null and missing both become undefined here, so the plan makes its own choice. The three ways
  // to play count as allowed unless the player says no.
  const plan = planPlayback(source, wanted.DeviceProfile!, {
    maxBitrate: wanted.MaxStreamingBitrate ?? undefined,
    maxAudioChannels: wanted.MaxAudioChannels ?? undefined,
    // The numbers of tracks belong to one version only.
    audioIndex: isMeant ? (wanted.AudioStreamIndex ?? undefined) : undefined,
    subtitleIndex: isMeant ? (wanted.SubtitleStreamIndex ?? undefined) : undefined,
    allowsDirectPlay: wanted.EnableDirectPlay ?? true,
    allowsDirectStream: wanted.EnableDirectStream ?? true,
    allowsTranscoding: wanted.EnableTranscoding ?? true,
  });
  // What can be played directly is reported as fit for the other two ways too, even when there is
  // no transcoding and so no address for one.
  return {
    ...source,
    SupportsDirectPlay: plan.canDirectPlay,
    SupportsDirectStream: plan.canDirectPlay || plan.canDirectStream,
    SupportsTranscoding: plan.canDirectPlay || plan.transcoding !== undefined,
    MediaStreams: source.MediaStreams.map(stream => {
      const delivery = plan.subtitles.get(stream.Index);
      // Tracks that the plan says nothing about stay untouched.
      return delivery ? { ...stream, ...describeDelivery(delivery, stream) } : stream;
    }),
    TranscodingSubProtocol: plan.transcoding?.profile.Protocol ?? 'http',
    ...(plan.transcoding && {
      TranscodingUrl: addressOfEncoding({
        itemId,
        source,
        plan,
        session,
        playSessionId,
        startTicks: wanted.StartTimeTicks ?? 0,
      }),
      TranscodingContainer: plan.transcoding.profile.Container,
    }),
  };

  function describeDelivery({ method, format }: SubtitleDelivery, { Index }: MediaStream) {
    // Only external subtitles are fetched apart from the film, so only they need an address. It
    // carries the session's token.
    if (method !== 'External') return { DeliveryMethod: method };
    const file = `Stream.${nameFormat(format)}?ApiKey=${session.token}`;
    return {
      DeliveryMethod: method,
      DeliveryUrl: `/Videos/${itemId}/${source.Id}/Subtitles/${Index}/0/${file}`,
      IsExternalUrl: false,
    };
  }
}

/** The long form of an id, which the server uses in addresses. */
function addDashes(id: string): string {
  // 32 characters are split as 8-4-4-4-12: "0123456789abcdef0123456789abcdef" becomes
  // "01234567-89ab-cdef-0123-456789abcdef". An id of another length comes back unchanged.
  return id.replace(/^(.{8})(.{4})(.{4})(.{4})(.{12})$/, '$1-$2-$3-$4-$5');
}
