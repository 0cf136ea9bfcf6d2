import { texts } from '../../../l10n';
import styles from './Pages.module.css';

/** A place for each page. They are plain elements, as there may be thousands, and few of them ever hold a picture. */
export function layOutLeaves(scroller: HTMLElement, leaves: readonly number[][], isList: boolean): HTMLElement[] {
  scroller.classList.toggle(styles.turned!, !isList);
  const elements = leaves.map(numbers => {
    const pages = numbers.map(number => {
      const page = create(styles.page!);
      page.role = 'img';
      page.ariaLabel = texts.pageOfBook(number);
      return page;
    });
    return create(styles.leaf!, create(styles.sheet!, ...pages));
  });
  scroller.replaceChildren(...(isList ? [create(styles.list!, ...elements)] : elements));
  return elements;
}

function create(name: string, ...children: HTMLElement[]): HTMLElement {
  const element = document.createElement('div');
  element.className = name;
  element.append(...children);
  return element;
}
