import { expect, it } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { PageStackContext } from '../../../ui/PageStack';
import { ItemTabs } from './ItemTabs';

it('stays with the series when one of them is deleted', async () => {
  const showWith = (...series: string[]) => (
    <PageStackContext value={{ navigateToRoute() {} } as never}>
      <main data-scroller="">
        <ItemTabs
          label="Ada"
          lists={[
            { id: 'movie', label: 'Movies (1)', items: [{ id: 'film' }], shape: 'portrait' },
            { id: 'series', label: `Shows (${series.length})`, items: series.map(id => ({ id })), shape: 'portrait' },
          ]}
        />
      </main>
    </PageStackContext>
  );
  const { rerender } = await render(showWith('first', 'second', 'third'));
  await page.getByRole('button', { name: 'Shows (3)' }).click();
  await rerender(showWith('first', 'third'));
  await expect.element(page.getByRole('button', { name: 'Shows (2)' })).toHaveAttribute('aria-pressed', 'true');
});
