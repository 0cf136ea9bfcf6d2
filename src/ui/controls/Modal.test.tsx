import { useState } from 'react';
import { beforeAll, expect, it, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { isBack, pressBack, startFocus } from '../focus';
import '../theme/tokens.css';
import { Answers } from './Answers';
import { Button } from './Button';
import { Modal } from './Modal';
import { TextField } from './TextField';

beforeAll(startFocus);

function Question() {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <Button kind="text" onClick={() => setIsOpen(true)}>
        Ask
      </Button>
      {isOpen && (
        <Modal title="Delete?" onClose={() => setIsOpen(false)}>
          <p>It can't be brought back.</p>
          <Button kind="text">No</Button>
          <Button kind="filled" data-first>
            Yes
          </Button>
        </Modal>
      )}
    </>
  );
}

it.each([
  ['the Back key', () => userEvent.keyboard('{Escape}')],
  ["the browser's Back, after a press on its words", leaveByBrowser],
  ['a press beside it', () => userEvent.click(document.documentElement, { position: { x: 5, y: 5 } })],
])('closes by %s, which does nothing else, and gives the focus back', async (_, leave) => {
  const leavePage = vi.fn();
  const hearKey = (event: KeyboardEvent) => isBack(event) && !event.defaultPrevented && leavePage();
  window.addEventListener('keyup', hearKey);
  await render(<Question />);
  page.getByText('Ask').element().focus();
  await userEvent.keyboard('{Enter}');
  await expect.element(page.getByText('Yes')).toHaveFocus();

  await leave();
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
  await expect.element(page.getByText('Ask')).toHaveFocus();
  expect(leavePage).not.toHaveBeenCalled();
  window.removeEventListener('keyup', hearKey);
});

async function leaveByBrowser() {
  await page.getByText("It can't").click();
  pressBack();
}

it.each(['ArrowLeft', 'ArrowRight'])('leaves a panel that holds only words by %s too', async key => {
  const onClose = vi.fn();
  await render(
    <Modal title="Playback info" placement="panel" onClose={onClose}>
      <p>h264</p>
    </Modal>,
  );
  await userEvent.keyboard(`{${key}}`);
  await expect.poll(() => onClose.mock.calls.length).toBe(1);
});

it('scrolls the text of a sheet by the arrow keys, also beyond its last control, and closes by its button', async () => {
  const onClose = vi.fn();
  await render(
    <Modal title="Media info" placement="sheet" onClose={onClose}>
      <Button kind="text">Copy path</Button>
      <p style={{ height: 5000 }}>mkv</p>
    </Modal>,
  );
  const sheet = page.getByRole('dialog', { name: 'Media info' });
  await expect.element(page.getByRole('button', { name: 'Copy path' })).toHaveFocus();
  await userEvent.keyboard('{ArrowDown}');
  await expect.poll(() => sheet.element().scrollTop).toBeGreaterThan(0);
  await userEvent.keyboard('{ArrowUp}');
  await expect.poll(() => sheet.element().scrollTop).toBe(0);
  await page.getByRole('button', { name: 'Close' }).click();
  await expect.poll(() => onClose.mock.calls.length).toBe(1);
});

it('leads from a form to the button that sends it, with the way out beside it', async () => {
  const footer = (
    <Answers type="submit" onCancel={() => {}}>
      Save
    </Answers>
  );
  await render(
    <Modal title="New playlist" footer={footer} onClose={() => {}}>
      <TextField label="Name" />
    </Modal>,
  );
  await expect.element(page.getByRole('textbox')).toHaveFocus();
  await expect.poll(() => document.querySelector('dialog')!.getAnimations()).toEqual([]); // it has come to rest
  await userEvent.keyboard('{ArrowDown}');
  await expect.element(page.getByRole('button', { name: 'Save' })).toHaveFocus();
  await userEvent.keyboard('{ArrowLeft}');
  await expect.element(page.getByRole('button', { name: 'Cancel' })).toHaveFocus();
});
