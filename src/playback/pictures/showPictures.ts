// Chromium's own interface; TypeScript's list of the browser's types lacks it.
declare class MediaStreamTrackGenerator extends MediaStreamTrack {
  constructor(options: { kind: 'video' });
  readonly writable: WritableStream<VideoFrame>;
}

let ready: { address: string; worker: Worker } | undefined;

/** Connects with the player, so that the first picture of the next film meets an open way. */
export function prepareScreen(address: string): void {
  ready?.worker.terminate();
  ready = { address, worker: connect(address) };
}

/** Shows the player's pictures in an ordinary `<video>`; the answer stops it. */
export function showPictures(video: HTMLVideoElement, address: string): () => void {
  const worker = ready?.address === address ? ready.worker : connect(address);
  ready = undefined;
  const stop = show(video, worker);
  return () => {
    stop();
    prepareScreen(address);
  };
}

/** Those of a player beside the app's own, whose screen stays prepared. */
export const showPicturesBeside = (video: HTMLVideoElement, address: string) => show(video, connect(address));

function show(video: HTMLVideoElement, worker: Worker): () => void {
  const track = new MediaStreamTrackGenerator({ kind: 'video' });
  video.srcObject = new MediaStream([track]);
  worker.postMessage(track.writable, [track.writable]);
  return () => {
    worker.terminate();
    track.stop();
    video.srcObject = null;
  };
}

function connect(address: string): Worker {
  const worker = new Worker(new URL('./pictureWorker.ts', import.meta.url), { type: 'module' });
  worker.postMessage(address);
  return worker;
}
