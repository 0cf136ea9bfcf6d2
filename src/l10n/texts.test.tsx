import { memo, useState } from 'react';
import { expect, it, onTestFinished, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { Localized, showLocale, texts } from '.';

it('brings a change of language to every view at once, and keeps what the views hold', async () => {
  onTestFinished(() => showLocale('en'));
  const complain = vi.spyOn(console, 'error');
  const Season = memo(() => <p>{texts.seasonNumber(2)}</p>);
  const Counter = () => {
    const [message, setMessage] = useState('');
    return (
      <button
        type="button"
        onClick={() => setMessage(`${message} ${texts.retry}`)}
      >{`${texts.done}:${message}`}</button>
    );
  };
  const views = [<Season key="season" />, <Counter key="counter" />]; // never made again
  const screen = await render(<Localized>{views}</Localized>);
  const button = screen.getByRole('button');
  await button.click();
  await expect.element(button).toHaveTextContent('Done: Retry');

  await showLocale('de');
  await expect.element(screen.getByText('Staffel 2')).toBeVisible();
  await button.click();
  await expect.element(button).toHaveTextContent('Fertig: Retry Nochmal');
  expect(document.documentElement.lang).toBe('de');
  expect(complain).not.toHaveBeenCalled();
});

it('shows the language that was chosen last', async () => {
  onTestFinished(() => showLocale('en'));
  await Promise.all([showLocale('ru'), showLocale('ja'), showLocale('en')]);
  expect(texts.retry).toBe('Retry');
});
