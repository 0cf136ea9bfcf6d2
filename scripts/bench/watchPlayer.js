// @ts-nocheck It runs in the app's page, and these tools know of no document.

const canvas = new OffscreenCanvas(1, 1);
const pixel = canvas.getContext('2d', { willReadFrequently: true });

/** Whether the lamp in the corner of the film is on. */
const isLit = video => {
  pixel.drawImage(video, video.videoWidth / 16, video.videoHeight / 16, 1, 1, 0, 0, 1, 1);
  return pixel.getImageData(0, 0, 1, 1).data[1] > 128;
};

const findVideo = async () => {
  for (;;) {
    const video = document.querySelector('dialog video');
    if (video) return video;
    await new Promise(requestAnimationFrame);
  }
};

/** Milliseconds from the next click until a film's first picture is on the screen. Its lamp is on. */
window.timeStart = () =>
  new Promise(resolve => {
    const watch = async ({ timeStamp }) => {
      const video = await findVideo();
      const look = (_now, { expectedDisplayTime }) => {
        if (isLit(video)) resolve(expectedDisplayTime - timeStamp);
        else video.requestVideoFrameCallback(look);
      };
      video.requestVideoFrameCallback(look);
    };
    window.addEventListener('click', watch, { capture: true, once: true });
  });
