import { expect, it, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { Overlays } from '../../ui/controls/Overlays';
import { showAboutDialog } from './showAboutDialog';

it('tells the version, and leads to the website of a maker who has one', async () => {
  await render(<Overlays />);
  const open = vi.fn();
  const maker = { website: 'https://maker.example/', rightsNotice: '© Maker' };
  const about = showAboutDialog('1.2.3', maker, open);
  await expect.element(page.getByRole('dialog', { name: 'About Quorvin' })).toHaveTextContent(/1\.2\.3.*© Maker/s);
  await page.getByRole('button', { name: 'Visit website' }).click();
  await about;
  expect(open).toHaveBeenCalledWith(maker.website);

  const plain = showAboutDialog('1.2.3', {}, open);
  await page.getByRole('button', { name: 'Dismiss' }).click();
  await plain;
  expect(page.getByRole('button', { name: 'Visit website' }).query()).toBeNull();
  expect(open).toHaveBeenCalledTimes(1);
});
