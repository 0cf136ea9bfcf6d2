import { readFile } from 'node:fs/promises';

/** All lengths are in pixels. A picture never grows. */
export interface PictureWishes {
  format?: string;
  takesWebp: boolean;
  /** From 1 to 100. */
  quality: number;
  width?: number;
  height?: number;
  /** The picture fits into this frame… */
  maxWidth?: number;
  maxHeight?: number;
  /** …and covers this one, whole: what stands over is for the client to cut off. */
  fillWidth?: number;
  fillHeight?: number;
}

export interface Picture {
  type: string;
  content: Buffer;
}

const TYPES: Record<string, string> = { jpg: 'jpeg', jpeg: 'jpeg', png: 'png', webp: 'webp' };

export async function makePicture(file: string, wishes: PictureWishes): Promise<Picture> {
  const { default: sharp } = await import('sharp'); // late, as it would hold up the start of the server
  const source = await readFile(file);
  const picture = sharp(source);
  const { width, height, format, hasAlpha } = await picture.metadata();
  const plain = format !== 'webp' ? format : hasAlpha ? 'png' : 'jpeg';
  const wanted = TYPES[wishes.format ?? ''] ?? (wishes.takesWebp ? 'webp' : plain);
  const scale = findScale(width, height, wishes);
  const type = `image/${wanted}`;
  if (scale === 1 && wanted === format) return { type, content: source };
  const scaled = picture.resize(Math.round(width * scale), Math.round(height * scale), { fit: 'fill' });
  return { type, content: await scaled.toFormat(wanted as 'jpeg', { quality: wishes.quality }).toBuffer() };
}

function findScale(width: number, height: number, wishes: PictureWishes): number {
  const { fillWidth, fillHeight } = wishes;
  const most = [
    (wishes.width ?? wishes.maxWidth ?? width) / width,
    (wishes.height ?? wishes.maxHeight ?? height) / height,
    fillWidth || fillHeight ? Math.max((fillWidth ?? 0) / width, (fillHeight ?? 0) / height) : 1,
  ];
  return Math.min(1, ...most);
}
