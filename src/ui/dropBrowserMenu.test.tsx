import { expect, it, onTestFinished } from 'vitest';
import { render } from 'vitest-browser-react';
import { dropBrowserMenu } from './dropBrowserMenu';

it("shows the browser's menu only for words that are written or selected", async () => {
  window.addEventListener('contextmenu', dropBrowserMenu);
  onTestFinished(() => window.removeEventListener('contextmenu', dropBrowserMenu));
  const screen = await render(
    <>
      <p>A harbour in winter</p>
      <a href="#films">Films</a>
      <input aria-label="Name" />
    </>,
  );
  const words = screen.getByText('A harbour in winter').element();
  const link = screen.getByRole('link').element();
  const field = screen.getByRole('textbox').element();
  const hasMenu = (element: Element) =>
    element.dispatchEvent(new MouseEvent('contextmenu', { bubbles: true, cancelable: true }));

  expect([words, link, field].map(hasMenu)).toEqual([false, false, true]);
  getSelection()!.selectAllChildren(words);
  expect([words, link, field].map(hasMenu)).toEqual([true, false, true]);
});
