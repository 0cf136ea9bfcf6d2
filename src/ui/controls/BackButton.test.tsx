import { createStore, Provider } from 'jotai';
import { expect, it, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { type ClientInfo, clientInfoAtom } from '../../core/ClientInfo';
import { FocusArea, startFocus } from '../focus';
import { PageStackContext } from '../PageStack';
import { BackButton } from './BackButton';

it('leads back from a film that is deleted under the hands of whoever has nothing but keys', async () => {
  startFocus();
  const store = createStore();
  store.set(clientInfoAtom, { isTv: true } as ClientInfo);
  const back = vi.fn(() => true);
  const show = (isGone: boolean) => (
    <Provider store={store}>
      <PageStackContext value={{ back } as never}>
        <FocusArea name="drawer">
          <button type="button">Movies</button>
        </FocusArea>
        <FocusArea name="page" left="drawer">
          {isGone ? <BackButton /> : <button type="button">Play</button>}
        </FocusArea>
      </PageStackContext>
    </Provider>
  );
  const { rerender } = await render(show(false));
  page.getByRole('button', { name: 'Play' }).element().focus();
  await rerender(show(true));
  await expect.element(page.getByRole('button', { name: 'Back' })).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  expect(back).toHaveBeenCalledOnce();
});
