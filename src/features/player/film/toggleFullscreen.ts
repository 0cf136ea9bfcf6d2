let lastSwitch: Promise<unknown> = Promise.resolve();

/** One after the other, so that the second of two quick presses leads back. */
export function toggleFullscreen(): void {
  lastSwitch = lastSwitch.then(switchOver).catch(() => {}); // the browser refuses what no press has asked for
}

const switchOver = () =>
  document.fullscreenElement ? document.exitFullscreen() : document.documentElement.requestFullscreen();
