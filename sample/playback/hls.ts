/*
 * Serves a film as HLS: a master playlist, a playlist of its pieces, and the pieces themselves,
 * which ffmpeg makes on demand. Nothing is handed from one request to the next but the query,
 * which each playlist passes on, so that every step reads the same plan from it. Running encodings
 * are the exception: they are kept by play session, and the requests of one player share them.
 */
import { readFile } from 'node:fs/promises';
import type { ServerResponse } from 'node:http';
import type { Call } from '../server/Call';
import { Refusal } from '../server/Refusal';
import { findJobs } from './activeJobs';
import { nameMime } from './containers';
import { Encoding, PIECE_FORMATS } from './Encoding';
import { findSource } from './findSource';
import { nameCodecs } from './nameCodecs';
import { type EncodingPlan, planEncoding } from './planEncoding';
import { type Piece, planPieces } from './planPieces';
import { splitPiece } from './splitPiece';

/** Stands for the head that all pieces of an MP4 stream share. */
const HEAD = -1;

/** The one stream there is, with its codecs. */
export function sendMasterPlaylist(call: Call): void {
  const plan = readPlan(call);
  const { video, audio, source } = plan;
  const codecs = nameCodecs(plan);
  // The source's bitrate caps that of the video, and the audio's is added: a source of 10,000,000
  // with video at 3,000,000 and audio at 192,000 gives 3,192,000.
  const bitrate = Math.round(Math.min(source.Bitrate ?? 4_000_000, video?.bitrate ?? Infinity)) + (audio?.bitrate ?? 0);
  const values = [
    `BANDWIDTH=${bitrate},AVERAGE-BANDWIDTH=${bitrate}`,
    video && 'VIDEO-RANGE=SDR',
    codecs && `CODECS="${codecs}"`,
    video && `RESOLUTION=${video.width}x${video.height}`,
    video?.stream.AverageFrameRate && `FRAME-RATE=${video.stream.AverageFrameRate}`,
  ];
  // When the audio is copied, the codec list in the address is replaced by "copy", and the media
  // playlist and its pieces inherit that.
  const query = readSearch(call).replace(/(?<=[?&]AudioCodec=)[^&]*/i, codecs => (audio?.isCopied ? 'copy' : codecs));
  sendPlaylist(call, ['#EXTM3U', `#EXT-X-STREAM-INF:${values.filter(Boolean).join()}`, `main.m3u8${query}`]);
}

/** The whole film from its start, although nothing of it has been made yet. */
export async function sendMediaPlaylist(call: Call): Promise<void> {
  const pieces = await planPieces(readPlan(call));
  const container = readContainer(call);
  const query = readSearch(call);
  const nameFile = (number: number) => `hls1/main/${number}.${container}${query}`;
  let ticks = 0;
  const lines = pieces.flatMap(({ seconds }, number) => {
    const lengthTicks = Math.round(seconds * 10_000_000);
    const file = `${nameFile(number)}&runtimeTicks=${ticks}&actualSegmentLengthTicks=${lengthTicks}`;
    // Adds up the rounded lengths, so each piece starts exactly where the one before ends. After
    // pieces of 6 and 4.5 seconds the third starts at 105,000,000 ticks.
    ticks += lengthTicks;
    return [`#EXTINF:${seconds.toFixed(6)}, nodesc`, file];
  });
  sendPlaylist(call, [
    '#EXTM3U',
    '#EXT-X-PLAYLIST-TYPE:VOD',
    `#EXT-X-VERSION:${container === 'mp4' ? 7 : 3}`,
    `#EXT-X-TARGETDURATION:${Math.ceil(Math.max(...pieces.map(({ seconds }) => seconds)))}`,
    '#EXT-X-MEDIA-SEQUENCE:0',
    ...(container === 'mp4' ? [`#EXT-X-MAP:URI="${nameFile(HEAD)}"`] : []),
    ...lines,
    '#EXT-X-ENDLIST',
  ]);
}

/**
 * Waits until the wanted piece is complete, then sends it whole. For MP4 the head goes out under
 * its own number and is cut off from the pieces, which carry only their bodies.
 */
export async function sendPiece(call: Call): Promise<void> {
  const { path, response } = call;
  const number = Number(path.segmentId);
  const container = readContainer(call);
  const plan = readPlan(call);
  const pieces = await planPieces(plan);
  // Also catches what isn't a number, as NaN finds no piece. The head exists for MP4 only.
  if (!pieces[number] && !(number === HEAD && container === 'mp4')) throw Refusal.problem(404);

  const signal = signalLeaving(response);
  try {
    const encoding = openEncoding(call, plan, pieces, container);
    const piece = await readFile(
      number === HEAD ? await encoding.findAny(signal) : await encoding.find(number, signal),
    );
    const content = container === 'mp4' ? splitPiece(piece)[number === HEAD ? 'head' : 'body'] : piece;
    response.writeHead(200, { 'content-type': nameMime(container), 'content-length': content.length }).end(content);
  } catch (error) {
    // A player that has left, or an encoding that was ended meanwhile, is no error: the connection
    // is just dropped.
    if (!signal.aborted && (error as Error).name !== 'AbortError') throw error;
    response.destroy();
  }
}

function openEncoding({ query, sample, session }: Call, plan: EncodingPlan, pieces: Piece[], container: string) {
  const jobs = findJobs(sample);
  // Players that send no play session are told apart by their session and the file.
  const playSessionId = query.text('playSessionId') ?? `${session.id} ${plan.source.Id}`;
  const known = jobs.get(playSessionId);
  // A running encoding keeps the plan, pieces and container it was made with; those of this
  // request are ignored. Other kinds of jobs share the map, hence the check.
  if (known instanceof Encoding) return known;
  // The encoding calls this when it ends, so the next request of the session gets a new one.
  const made = new Encoding(plan, pieces, container, () => jobs.delete(playSessionId));
  jobs.set(playSessionId, made);
  return made;
}

function readPlan(call: Call): EncodingPlan {
  return planEncoding(findSource(call, undefined, call.query.text('mediaSourceId')), call.query);
}

function readContainer({ query }: Call): string {
  const container = query.text('segmentContainer') ?? 'ts';
  // Only own keys count, so that a name like "constructor" is refused too.
  if (!Object.hasOwn(PIECE_FORMATS, container)) throw Refusal.error(400);
  return container;
}

function readSearch({ request }: Call): string {
  // At least a question mark, since more parameters are appended with "&".
  return /[?].*/.exec(request.url!)?.[0] ?? '?';
}

function sendPlaylist({ response }: Call, lines: string[]): void {
  response.writeHead(200, { 'content-type': 'application/vnd.apple.mpegurl' }).end(`${lines.join('\n')}\n`);
}

/** Ends with the connection: a player that jumps leaves what it waited for. */
function signalLeaving(response: ServerResponse): AbortSignal {
  const leaving = new AbortController();
  // Also fires after a complete answer, when nobody waits for the signal any more.
  response.on('close', () => leaving.abort());
  return leaving.signal;
}
