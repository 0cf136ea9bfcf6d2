const MOST_POINTS = 112;

/** The colours of a small copy of a picture, four bytes for each point. */
export async function readPixels(address: string, signal: AbortSignal): Promise<Uint8ClampedArray> {
  const response = await fetch(address, { signal });
  if (!response.ok) throw new Error(`The picture can't be had: ${response.status}`);
  const picture = await createImageBitmap(await response.blob());
  const scale = Math.min(1, MOST_POINTS / Math.max(picture.width, picture.height));
  const [width, height] = [picture.width, picture.height].map(size => Math.max(1, Math.round(size * scale)));
  const canvas = new OffscreenCanvas(width!, height!).getContext('2d')!;
  canvas.drawImage(picture, 0, 0, width!, height!);
  picture.close();
  return canvas.getImageData(0, 0, width!, height!).data;
}
