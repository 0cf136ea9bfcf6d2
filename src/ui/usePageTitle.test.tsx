import { expect, it } from 'vitest';
import { render } from 'vitest-browser-react';
import { useCoverTitle, usePageTitle } from './usePageTitle';

it('names the film also when the page below has loaded, and then that page', async () => {
  function Titles({ page, film }: { page?: string; film?: string }) {
    usePageTitle(page);
    return <Film title={film} />;
  }
  function Film({ title }: { title: string | undefined }) {
    useCoverTitle(title);
    return null;
  }
  const { rerender } = await render(<Titles film="Low Tide" />);
  await rerender(<Titles film="Low Tide" page="Harbour" />);
  expect(document.title).toBe('Low Tide | Quorvin');
  await rerender(<Titles page="Harbour" />);
  expect(document.title).toBe('Harbour | Quorvin');
});
