// @ts-nocheck It runs in the app's page, and these tools know of no document.

/** When cards were drawn, by the clock of the machine. */
window.home = { firstAt: 0, lastAt: 0 };

const CARD = 'li[data-index] [data-key]';
const holdsCard = node => node.matches?.(CARD) || node.querySelector?.(CARD);

new MutationObserver(changes => {
  if (!changes.some(({ addedNodes }) => [...addedNodes].some(holdsCard))) return;
  requestAnimationFrame(() => {
    home.lastAt = performance.timeOrigin + performance.now();
    home.firstAt ||= home.lastAt;
  });
}).observe(document, { childList: true, subtree: true });
