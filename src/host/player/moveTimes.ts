import type { ServerAnswer } from '../http/ServerAnswer';

const PACKET_BYTES = 188;
const PACKET_MARK = 0x47;
/** By which a packet says that it holds nothing. */
const NO_TRACK = 0x1fff;
/** The first half of the byte that names the kind of media. */
const PICTURE = 0xe;
/** AC-3 and DTS are "private" to the format. */
const SURROUND_SOUND = 0xbd;
const TICKS_A_SECOND = 90_000;
/** Times have 33 bits, and begin again after a day. */
const ROUND = 2 ** 33;

/**
 * Lets an MPEG transport stream begin earlier or later: all its times move by so many seconds. What is heard before its
 * first picture is left out, as a player would take that for the beginning: some servers send up to ten seconds of it.
 */
export async function* moveTimes(body: ServerAnswer['body'], seconds: number): AsyncGenerator<Buffer> {
  const ticks = Math.round(seconds * TICKS_A_SECOND);
  const early = new Set<number>();
  let hasPicture = false;
  const movePacket = (packet: Buffer) => {
    if (packet[0] !== PACKET_MARK) return; // it is no transport stream after all
    const track = packet.readUInt16BE(1) & NO_TRACK;
    const hasClock = (packet[3]! & 0x20) !== 0 && packet[4]! > 0 && (packet[5]! & 0x10) !== 0;
    if (hasClock) moveClock(packet.subarray(6), ticks);
    const media = findMedia(packet);
    if (media) {
      moveMedia(media, ticks);
      hasPicture ||= media[3]! >> 4 === PICTURE;
      if (hasPicture) early.delete(track);
      else early.add(track);
    }
    if (early.has(track)) packet.writeUInt16BE(NO_TRACK, 1);
  };

  let rest = Buffer.alloc(0);
  for await (const part of body) {
    const bytes = Buffer.concat([rest, part]);
    const end = bytes.length - (bytes.length % PACKET_BYTES);
    for (let start = 0; start < end; start += PACKET_BYTES) movePacket(bytes.subarray(start, start + PACKET_BYTES));
    rest = bytes.subarray(end);
    yield bytes.subarray(0, end);
  }
  yield rest;
}

/** From where on a packet holds the beginning of a picture or of sound. */
function findMedia(packet: Buffer): Buffer | undefined {
  const start = 4 + (packet[3]! & 0x20 ? 1 + packet[4]! : 0);
  const hasStart = (packet[1]! & 0x40) !== 0 && (packet[3]! & 0x10) !== 0;
  if (!hasStart || start + 19 > PACKET_BYTES || packet.readUIntBE(start, 3) !== 1) return undefined;
  const kind = packet[start + 3]!;
  return kind === SURROUND_SOUND || kind >= 0xc0 ? packet.subarray(start) : undefined;
}

function moveMedia(media: Buffer, ticks: number): void {
  const kinds = media[7]!;
  if (kinds & 0x80) moveStamp(media.subarray(9), ticks);
  if (kinds & 0x40) moveStamp(media.subarray(14), ticks);
}

/** The upper 33 bits of 6 bytes. */
function moveClock(bytes: Buffer, ticks: number): void {
  const moved = move(bytes.readUInt32BE() * 2 + (bytes[4]! >> 7), ticks);
  bytes.writeUInt32BE(Math.floor(moved / 2));
  bytes[4] = (bytes[4]! & 0x7f) | ((moved % 2) << 7);
}

/** 3, 15 and 15 bits, each with a mark behind them. */
function moveStamp(bytes: Buffer, ticks: number): void {
  const high = (bytes[0]! >> 1) & 7;
  const moved = move(high * 2 ** 30 + (bytes.readUInt16BE(1) >> 1) * 2 ** 15 + (bytes.readUInt16BE(3) >> 1), ticks);
  bytes[0] = (bytes[0]! & 0xf1) | (Math.floor(moved / 2 ** 30) << 1);
  bytes.writeUInt16BE(((Math.floor(moved / 2 ** 15) & 0x7fff) << 1) | 1, 1);
  bytes.writeUInt16BE(((moved & 0x7fff) << 1) | 1, 3);
}

const move = (time: number, ticks: number) => (((time + ticks) % ROUND) + ROUND) % ROUND;
