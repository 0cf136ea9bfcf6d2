// @ts-nocheck It runs in the app's page, and these tools know of no document.

const FILM_SHAPE = 16 / 9;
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
      let shownAt;
      const look = (_now, { expectedDisplayTime, width, height }) => {
        // The first picture can be seen before it can be read. An empty one has the shape of the view.
        if (Math.abs(width / height - FILM_SHAPE) < 0.01) shownAt ??= expectedDisplayTime;
        if (isLit(video)) resolve(shownAt - timeStamp);
        else video.requestVideoFrameCallback(look);
      };
      video.requestVideoFrameCallback(look);
    };
    window.addEventListener('click', watch, { capture: true, once: true });
  });

/** Milliseconds from the next key until a picture from behind the next change of the lamp is on the screen. */
window.timeJump = () =>
  new Promise(resolve => {
    const watch = async ({ timeStamp }) => {
      const video = await findVideo();
      const wasLit = isLit(video);
      const look = (_now, { expectedDisplayTime }) => {
        if (isLit(video) !== wasLit) resolve(expectedDisplayTime - timeStamp);
        else video.requestVideoFrameCallback(look);
      };
      video.requestVideoFrameCallback(look);
    };
    window.addEventListener('keydown', watch, { capture: true, once: true });
  });

/** Calls `look` for the pictures that come within so many seconds, from the first time on that the lamp is on. */
const watchFilm = async (seconds, look) => {
  const video = await findVideo();
  const nextPicture = () => new Promise(done => video.requestVideoFrameCallback((_now, picture) => done(picture)));
  do await nextPicture();
  while (!isLit(video));
  let picture = await nextPicture();
  const end = picture.expectedDisplayTime + seconds * 1000;
  for (; picture.expectedDisplayTime < end; picture = await nextPicture()) look(picture, video);
};

/** How many pictures were shown, and in which time. The first one stands until the sound runs, and isn't counted. */
window.countFrames = async seconds => {
  const pictures = [];
  await watchFilm(seconds + 1, picture => pictures.push(picture));
  const runsAt = pictures[0].expectedDisplayTime + 1000;
  const first = pictures.find(({ expectedDisplayTime }) => expectedDisplayTime >= runsAt);
  const last = pictures.at(-1);
  if (last.width !== innerWidth) throw new Error(`The pictures have a width of ${last.width}`);
  return {
    shown: last.presentedFrames - first.presentedFrames,
    ms: last.expectedDisplayTime - first.expectedDisplayTime,
  };
};

/** When the lamp went on, by the clock of the machine. */
window.watchLamp = async seconds => {
  const times = [];
  let wasLit = true;
  await watchFilm(seconds, ({ expectedDisplayTime }, video) => {
    const isOn = isLit(video);
    if (isOn && !wasLit) times.push(performance.timeOrigin + expectedDisplayTime);
    wasLit = isOn;
  });
  return times;
};

/** Notes each picture of the film from now on: when it was shown, by the clock of the machine, and whether its lamp was on. */
window.notePictures = async () => {
  window.pictures = [];
  const video = await findVideo();
  const note = (_now, { expectedDisplayTime }) => {
    window.pictures.push({ atMs: performance.timeOrigin + expectedDisplayTime, isLit: isLit(video) });
    video.requestVideoFrameCallback(note);
  };
  video.requestVideoFrameCallback(note);
};

/** The first of these pictures after the last change of the lamp. */
window.findChange = () =>
  window.pictures.findLastIndex(({ isLit }, index) => index > 0 && isLit !== window.pictures[index - 1].isLit);
window.awaitChange = async () => {
  while (findChange() < 0) await new Promise(requestAnimationFrame);
};
