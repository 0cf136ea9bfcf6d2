// @ts-nocheck It runs in the app's page, and these tools know of no document.

/** The paragraph of a book in the middle of the window. */
window.readWords = () => {
  const [x, y] = [innerWidth / 2, innerHeight / 2];
  const frame = document.elementsFromPoint(x, y).find(element => element.localName === 'iframe');
  const { left = 0, top = 0 } = frame?.getBoundingClientRect() ?? {};
  return frame?.contentDocument?.elementFromPoint(x - left, y - top)?.closest('p')?.textContent ?? '';
};

/** Milliseconds from the release of the next key until these words are painted, or until there are any. */
window.timeBook = words =>
  new Promise(resolve => {
    const watch = ({ timeStamp }) => {
      const look = () => {
        const isThere = words ? readWords() === words : /\w{3}/.test(readWords());
        requestAnimationFrame(isThere ? () => resolve(performance.now() - timeStamp) : look);
      };
      look();
    };
    window.addEventListener('keyup', watch, { capture: true, once: true });
  });
