import { listFocusable } from '../../../ui/focus';

/** Leads round through the links that can be seen and the controls, so that the text stays where it is. */
export function focusNext(book: Element, by: 1 | -1): void {
  const links = [...book.querySelectorAll('iframe')].flatMap(listLinks);
  const stops = [...links, ...listFocusable(book).map(({ element }) => element)];
  const index = stops.findIndex(stop => stop === stop.ownerDocument.activeElement && isInFocus(stop.ownerDocument));
  stops.at(by > 0 ? (index + 1) % stops.length : Math.max(index, 0) - 1)?.focus({ preventScroll: true });
}

/** A chapter remembers what was focused in it, also while the focus is elsewhere. */
const isInFocus = ({ defaultView }: Document) =>
  !defaultView?.frameElement || defaultView.frameElement === document.activeElement;

function listLinks(frame: HTMLIFrameElement): HTMLElement[] {
  const { left, top, width } = frame.getBoundingClientRect();
  const scale = width / frame.clientWidth;
  return [...(frame.contentDocument?.querySelectorAll<HTMLElement>(':any-link') ?? [])].filter(link => {
    const box = link.getClientRects()[0];
    if (!box) return false;
    const [x, y] = [box.left + box.width / 2, box.top + box.height / 2];
    return document.elementFromPoint(left + x * scale, top + y * scale) === frame;
  });
}
