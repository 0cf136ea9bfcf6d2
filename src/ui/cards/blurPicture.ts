import { decode, isBlurhashValid } from 'blurhash';

/** A blur hash holds a handful of waves: more points cost time and show nothing new. */
const SMALL = { width: 8, height: 12 };
/** Stretched over a window, so few points would show as a grid. */
const LARGE = { width: 64, height: 36 };
const HEADER = 54;

/** The blur hash as the address of a tiny bitmap, to be stretched. A canvas for each card makes long grids stutter. */
export function blurPicture(blurHash: string, isLarge = false): string {
  if (!isBlurhashValid(blurHash).result) return 'data:,';
  const { width, height } = isLarge ? LARGE : SMALL;
  const size = HEADER + width * height * 3;
  const file = new Uint8Array(size);
  const fields = new DataView(file.buffer);
  fields.setUint16(0, 0x424d); // "BM"
  fields.setUint32(2, size, true);
  fields.setUint32(10, HEADER, true);
  fields.setUint32(14, HEADER - 14, true);
  fields.setInt32(18, width, true);
  fields.setInt32(22, -height, true); // from the top down
  fields.setUint16(26, 1, true);
  fields.setUint16(28, 24, true); // bits a point
  const points = decode(blurHash, width, height);
  for (let from = 0, to = HEADER; from < points.length; from += 4, to += 3) {
    file[to] = points[from + 2]!;
    file[to + 1] = points[from + 1]!;
    file[to + 2] = points[from]!;
  }
  return `data:image/bmp;base64,${btoa(String.fromCharCode(...file))}`;
}
