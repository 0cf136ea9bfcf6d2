let lastSwitch: Promise<unknown> = Promise.resolve();

/** One after the other, so that the second of two quick presses leads back. */
export function toggleFullscreen(): void {
  lastSwitch = lastSwitch.then(switchOver).catch(() => {}); // the browser refuses what no press has asked for
}

async function switchOver(): Promise<void> {
  if (document.fullscreenElement) return document.exitFullscreen();
  await document.documentElement.requestFullscreen();
  const { orientation } = screen as { orientation: ScreenOrientation & { lock(to: 'landscape'): Promise<void> } };
  await orientation.lock('landscape'); // refused by screens that don't turn
}
