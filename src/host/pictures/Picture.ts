export interface Picture {
  /** Such as "image/webp". */
  type: string;
  bytes: Uint8Array;
  /** Until then nobody has to ask the server again. */
  freshUntil: number;
}
