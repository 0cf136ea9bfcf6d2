/** For tests: holds a key down, which repeats faster than the screen, until the focus is where it shall go. */
export async function holdKey(key: string, isThere: () => boolean): Promise<void> {
  const send = (type: string, repeat = false) =>
    document.activeElement!.dispatchEvent(new KeyboardEvent(type, { key, repeat, bubbles: true, cancelable: true }));
  send('keydown');
  while (!isThere()) {
    await new Promise(requestAnimationFrame);
    send('keydown', true);
    send('keydown', true);
  }
  send('keyup');
}
