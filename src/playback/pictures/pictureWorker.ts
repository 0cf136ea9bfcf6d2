/** Reads pictures from the player process and hands them to the track of a `<video>` element: first comes its address. */
addEventListener('message', ({ data: address }: MessageEvent<string>) => void connect(address), { once: true });

const track = new Promise<WritableStream<VideoFrame>>(resolve => {
  addEventListener('message', ({ data }) => data instanceof WritableStream && resolve(data));
});

async function connect(address: string): Promise<void> {
  const taken = new WebSocket(`ws://${address}/taken`);
  await new Promise(resolve => taken.addEventListener('open', resolve));
  // A plain answer carries 129 pictures a second into the page, a web socket 79.
  const { body } = await fetch(`http://${address}/pictures`);
  const reader = body!.getReader({ mode: 'byob' });
  const screen = (await track).getWriter();
  // The browser needs a while for the first picture of a track. This black one goes before the film's.
  void screen.write(new VideoFrame(Uint8Array.of(16, 16, 16, 16, 128, 128), { ...BLACK, timestamp: 0 }));
  for (;;) {
    const header = new DataView(await readExactly(reader, 16));
    const codedWidth = header.getUint32(0, true);
    const codedHeight = header.getUint32(4, true);
    const timestamp = Math.round(header.getFloat64(8, true) * 1000);
    const pixels = await readExactly(reader, (codedWidth * codedHeight * 3) / 2);
    taken.send('');
    const frame = new VideoFrame(pixels, {
      format: 'I420',
      codedWidth,
      codedHeight,
      timestamp,
      colorSpace: COLOURS,
    });
    await screen.write(frame);
  }
}

// How libswscale writes the planes, whatever the film's own colours are: the engine has turned those into RGB.
const COLOURS: VideoColorSpaceInit = { matrix: 'smpte170m', primaries: 'bt709', transfer: 'bt709', fullRange: false };

const BLACK = { format: 'I420', codedWidth: 2, codedHeight: 2, colorSpace: COLOURS } as const;

async function readExactly(reader: ReadableStreamBYOBReader, bytes: number): Promise<ArrayBuffer> {
  let buffer = new ArrayBuffer(bytes);
  for (let filled = 0; filled < bytes; ) {
    const { value, done } = await reader.read(new Uint8Array(buffer, filled, bytes - filled));
    if (done) throw new Error('The player has gone');
    buffer = value.buffer;
    filled += value.byteLength;
  }
  return buffer;
}
