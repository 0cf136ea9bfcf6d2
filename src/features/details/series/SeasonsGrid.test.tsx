import { Provider } from 'jotai';
import { expect, it, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { store } from '../../../core/host';
import { LoadedValue } from '../../../core/LoadedValue';
import { Overlays } from '../../../ui/controls/Overlays';
import { PageStackContext } from '../../../ui/PageStack';
import '../../../ui/theme/base.css';
import '../../../ui/theme/tokens.css';
import { SeasonsGrid } from './SeasonsGrid';

it('asks for a missing season once, says when that fails, and shows how far the wish has come', async () => {
  let isRequested = false;
  let answer = () => {};
  const request = vi.fn(async () => {
    await new Promise<void>(resolve => {
      answer = resolve;
    });
    isRequested = true;
    return false; // somebody else was faster
  });
  request.mockRejectedValueOnce(new Error('The service is away'));
  const missingSeasons = new LoadedValue(async () => {
    const status = isRequested ? 'Requested' : 'Add to library';
    return [1, 2].map(number => ({ number, status: () => status, request }));
  });
  await render(
    <Provider store={store}>
      <PageStackContext value={{ navigateToRoute() {} } as never}>
        <SeasonsGrid
          series={{ id: 'series', type: 'series' }}
          seasons={new LoadedValue(async () => [{ id: 'one', type: 'season', seriesId: 'series', indexNumber: 1 }])}
          missing={missingSeasons}
        />
        <Overlays />
      </PageStackContext>
    </Provider>,
  );
  await expect.element(page.getByRole('link', { name: 'Season 1' })).toBeVisible();

  const missing = page.getByRole('button', { name: 'Season 2' });
  await missing.click();
  await expect.element(page.getByText('An error happened').first()).toBeInTheDocument();
  await expect.element(missing).toHaveTextContent('Add to library');

  await missing.dblClick();
  await expect.element(missing).toHaveTextContent('Loading...');
  answer();
  await expect.element(missing).toHaveTextContent('Requested');
  expect(request).toHaveBeenCalledTimes(2);
});
