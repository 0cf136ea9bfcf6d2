/** An MP4 file in fragments: its head, which describes the streams, and the body with the fragments. */
export function splitPiece(file: Buffer): { head: Buffer; body: Buffer } {
  let at = 0;
  while (at < file.length && file.toString('latin1', at + 4, at + 8) !== 'moof') at += file.readUInt32BE(at);
  return { head: file.subarray(0, at), body: file.subarray(at) };
}
