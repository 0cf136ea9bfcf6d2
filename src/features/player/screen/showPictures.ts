// Chromium's own interface; TypeScript's list of the browser's types lacks it.
declare class MediaStreamTrackGenerator extends MediaStreamTrack {
  constructor(options: { kind: 'video' });
  readonly writable: WritableStream<VideoFrame>;
}

/** Shows the player's pictures in an ordinary `<video>`; the answer stops it. */
export function showPictures(video: HTMLVideoElement, address: string): () => void {
  const worker = new Worker(new URL('./pictureWorker.ts', import.meta.url), { type: 'module' });
  const track = new MediaStreamTrackGenerator({ kind: 'video' });
  video.srcObject = new MediaStream([track]);
  worker.postMessage({ address, frames: track.writable }, [track.writable]);
  return () => {
    worker.terminate();
    track.stop();
    video.srcObject = null;
  };
}
