import { basename, join } from 'node:path';
import { describeTitle, EVERYTHING } from '../catalogue/describeTitle';
import type { ItemExtras } from '../catalogue/Library';
import { createReader } from '../catalogue/Reader';
import { type Call, forAnyone, type Routes } from '../server/Call';
import { createId } from '../server/createId';
import { Refusal } from '../server/Refusal';
import { findJobs } from './activeJobs';
import { answerPlaybackInfo } from './answerPlaybackInfo';
import { findItem } from './findSource';
import { sendMasterPlaylist, sendMediaPlaylist, sendPiece } from './hls';
import { sendFile } from './sendFile';
import { sendPicture } from './sendPicture';
import { sendStream } from './sendStream';
import { sendSubtitle } from './sendSubtitle';

export const playbackRoutes: Routes = {
  'POST /Items/{itemId}/PlaybackInfo': answerPlaybackInfo,

  'GET /Videos/{itemId}/stream.{container}': forAnyone(sendStream),
  'GET /Audio/{itemId}/stream.{container}': forAnyone(sendStream),
  'GET /Videos/{itemId}/master.m3u8': sendMasterPlaylist,
  'GET /Audio/{itemId}/master.m3u8': sendMasterPlaylist,
  'GET /Videos/{itemId}/main.m3u8': sendMediaPlaylist,
  'GET /Audio/{itemId}/main.m3u8': sendMediaPlaylist,
  'GET /Videos/{itemId}/hls1/main/{segmentId}.{container}': sendPiece,
  'GET /Audio/{itemId}/hls1/main/{segmentId}.{container}': sendPiece,
  'DELETE /Videos/ActiveEncodings': async ({ sample, query }) => {
    await findJobs(sample).get(query.text('playSessionId')!)?.end();
  },

  'GET /Videos/{routeItemId}/{routeMediaSourceId}/Subtitles/{routeIndex}/{routeStartPositionTicks}/Stream.{routeFormat}':
    forAnyone(sendSubtitle),
  'GET /Items/{itemId}/Images/{imageType}': forAnyone(sendPicture),
  'GET /Items/{itemId}/Images/{imageType}/{imageIndex}': forAnyone(sendPicture),
  'GET /Videos/{itemId}/Trickplay/{width}/{index}.jpg': sendTiles,

  'GET /Items/{itemId}/Download': async call => {
    if (!call.user.policy.EnableContentDownloading) throw Refusal.empty(403);
    const path = String(findItem(call).Path);
    const name = encodeURIComponent(basename(path));
    const headers = { 'content-disposition': `attachment; filename*=UTF-8''${name}` };
    await sendFile(call, path, headers, call.sample.misbehaviour.downloadBytesPerSecond);
  },

  'GET /Audio/{itemId}/Lyrics': call => {
    const { lyrics } = findExtras(call);
    if (!lyrics) throw Refusal.problem(404);
    return { Metadata: {}, Lyrics: lyrics.map(line => ({ ...line, Cues: [] })) };
  },
  'GET /MediaSegments/{itemId}': call => {
    const wanted = call.query.words('includeSegmentTypes');
    const { segments = [] } = findExtras(call);
    return listAll(
      segments
        .filter(({ Type }) => wanted.length === 0 || wanted.includes(Type))
        .map(segment => ({ Id: createId(), ItemId: call.path.itemId, ...segment })),
    );
  },
  'GET /Items/{itemId}/Intros': call => describeItems(call, findExtras(call).intros),
  'GET /Items/{itemId}/LocalTrailers': call => describeItems(call, findExtras(call).trailers).Items,
  'GET /Videos/{itemId}/AdditionalParts': call => describeItems(call, findExtras(call).parts),
};

function findExtras(call: Call): ItemExtras {
  return call.sample.library.extras[findItem(call).Id] ?? {};
}

function describeItems(call: Call, ids: string[] = []) {
  const reader = createReader(call.sample, call.user);
  return listAll(ids.map(id => describeTitle(findItem(call, id), reader, EVERYTHING)));
}

/** Pictures of the time line, many on one sheet. */
async function sendTiles(call: Call): Promise<void> {
  const { trickplay } = findExtras(call);
  if (!trickplay) throw Refusal.problem(404);
  await sendFile(call, join(trickplay, `${Number(call.path.index)}.jpg`));
}

function listAll(Items: unknown[]) {
  return { Items, TotalRecordCount: Items.length, StartIndex: 0 };
}
