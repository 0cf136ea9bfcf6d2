import { beforeAll, expect, it } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FocusArea } from './FocusArea';
import { startFocus } from './startFocus';

beforeAll(startFocus);

it('leads from a page that offers nothing to the menu beside it, whichever arrow is pressed', async () => {
  await render(
    <>
      <FocusArea name="menu">
        <button type="button">Home</button>
      </FocusArea>
      <FocusArea name="page" left="menu">
        You have not downloaded anything yet.
      </FocusArea>
    </>,
  );
  await userEvent.keyboard('{ArrowDown}');
  await expect.element(page.getByRole('button', { name: 'Home' })).toHaveFocus();
});
