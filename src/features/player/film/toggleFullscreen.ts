let lastSwitch: Promise<unknown> = Promise.resolve();

/** One after the other, so that the second of two quick presses leads back. `force` says where it leads in any case. */
export function toggleFullscreen(force?: boolean): void {
  lastSwitch = lastSwitch.then(() => switchTo(force)).catch(() => {}); // the browser refuses what no press has asked for
}

async function switchTo(isWanted = !document.fullscreenElement): Promise<void> {
  if (isWanted === (document.fullscreenElement !== null)) return;
  if (!isWanted) return document.exitFullscreen();
  await document.documentElement.requestFullscreen();
  const { orientation } = screen as { orientation: ScreenOrientation & { lock(to: 'landscape'): Promise<void> } };
  await orientation.lock('landscape'); // refused by screens that don't turn
}
