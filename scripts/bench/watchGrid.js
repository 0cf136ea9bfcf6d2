// @ts-nocheck It runs in the app's page, and these tools know of no document.

const findPage = () => [...document.querySelectorAll('main[data-area="page"]')].find(page => page.checkVisibility());
const nextFrame = () => new Promise(requestAnimationFrame);

/** Stops at so many places that all titles are loaded, and gives how many there are. */
window.loadAll = async places => {
  const page = findPage();
  const isInView = card => card.getBoundingClientRect().bottom > 0 && card.getBoundingClientRect().top < innerHeight;
  for (let place = 0; place <= places; place++) {
    page.scrollTop = (page.scrollHeight * place) / places;
    do await nextFrame();
    while (![...page.querySelectorAll('[role="listitem"] [data-key]')].some(isInView));
  }
  return Number(page.querySelector('[role="listitem"]').ariaSetSize);
};

/**
 * Scrolls from the top to the end at a steady speed, and gives the milliseconds of each frame and how
 * many titles have passed.
 */
window.scrollToEnd = async pixelsPerSecond => {
  const page = findPage();
  const frames = [];
  const seen = new Set();
  page.scrollTop = 0;
  await nextFrame();
  let last = await nextFrame();
  for (;;) {
    const now = await nextFrame();
    frames.push(now - last);
    page.scrollTop += ((now - last) / 1000) * pixelsPerSecond;
    last = now;
    const cards = [...page.querySelectorAll('[role="listitem"]')];
    for (const card of cards) seen.add(card.ariaPosInSet);
    const total = Number(cards.at(-1)?.ariaSetSize);
    if (total > 0 && page.scrollTop + page.clientHeight >= page.scrollHeight - 1)
      return { frames, seen: seen.size, total };
  }
};

/**
 * Looks for one word after the other without waiting for answers, and counts the frames that show a film without the
 * last word. Ends when the films of the last one are there.
 */
window.searchQuickly = async (words, pauseMs) => {
  const page = findPage();
  const field = page.querySelector('search input');
  const write = Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value').set;
  const readTitles = () => [...page.querySelectorAll('[role="listitem"] a[aria-label]')].map(card => card.ariaLabel);
  let mixedFrames = 0;
  let answers = 0;
  for (const word of words) {
    write.call(field, word);
    field.dispatchEvent(new Event('input', { bubbles: true }));
    await nextFrame();
    field.form.requestSubmit();
    await nextFrame();
    const until = performance.now() + pauseMs * Math.random();
    let titles = [];
    do {
      await nextFrame();
      titles = readTitles();
      if (titles.some(title => !title.includes(word))) mixedFrames++;
    } while (performance.now() < until || (word === words.at(-1) && titles.length === 0));
    if (titles.length > 0) answers++;
  }
  return { mixedFrames, answers };
};
