// @ts-nocheck It runs in the app's page, and these tools know of no document.

/**
 * Milliseconds from the release of the next key until another page is painted: the frame with its heading is done when
 * the one after it begins.
 */
window.timeNextPage = () =>
  new Promise(resolve => {
    const before = findPage();
    const watch = ({ timeStamp }) => {
      const look = () => {
        const next = findPage();
        const isThere = next !== before && next?.querySelector('h1, h2, h3')?.textContent;
        requestAnimationFrame(isThere ? () => resolve(performance.now() - timeStamp) : look);
      };
      requestAnimationFrame(look);
    };
    window.addEventListener('keyup', watch, { capture: true, once: true });
  });

const findPage = () => [...document.querySelectorAll('main[data-area="page"]')].find(page => page.checkVisibility());
