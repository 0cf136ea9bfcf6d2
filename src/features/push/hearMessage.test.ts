import { beforeEach, expect, it, vi } from 'vitest';
import { appLinkAtom, store } from '../../core/host';
import { showNotice } from '../../core/notices';
import { confirm } from '../../ui/controls/confirm';
import { showMessage } from '../../ui/controls/showMessage';
import { openFeedback } from '../notices';
import { hearMessage, openMessage } from './hearMessage';
import { PushMessage } from './PushMessage';

vi.mock('../../core/notices', () => ({ showNotice: vi.fn() }));
vi.mock('../notices', () => ({ openFeedback: vi.fn() }));
vi.mock('../../ui/controls/confirm', () => ({ confirm: vi.fn() }));
vi.mock('../../ui/controls/showMessage', () => ({ showMessage: vi.fn() }));
beforeEach(() => {
  vi.clearAllMocks();
  store.set(appLinkAtom, undefined);
});

const notification = { title: 'Low Tide', body: 'is in your library' };
const data = { type: 'link', link: '/item/7' };

it.each([
  { is: 'confirmed', message: { notification, data }, isConfirmed: true, opens: '/item/7' },
  { is: 'cancelled', message: { notification, data }, isConfirmed: false, opens: undefined },
  { is: 'without words, so at once', message: { data }, opens: '/item/7' },
  { is: 'without a page', message: { notification, data: {} }, isConfirmed: true, opens: undefined },
])('opens the page of a message that is $is', async ({ message, isConfirmed, opens }) => {
  vi.mocked(confirm).mockResolvedValue(isConfirmed ?? false);
  await openMessage(PushMessage.read(message));
  expect(confirm).toHaveBeenCalledTimes(isConfirmed === undefined ? 0 : 1);
  expect(store.get(appLinkAtom)).toBe(opens);
});

it('asks for feedback where a message wants some', async () => {
  await openMessage(PushMessage.read({ data: { type: 'feedback' } }));
  expect(openFeedback).toHaveBeenCalledOnce();
});

it.each([
  { where: 'on the desktop', hasFocus: false, hasNotices: true, notices: 1, messages: 0 },
  {
    where: 'in the app, once the user is back, where the desktop has no notices',
    hasFocus: false,
    hasNotices: false,
    notices: 1,
    messages: 1,
  },
  { where: 'nowhere while the user looks at the app', hasFocus: true, hasNotices: true, notices: 0, messages: 0 },
])('shows a message $where', async ({ hasFocus, hasNotices, notices, messages }) => {
  vi.stubGlobal('document', { hasFocus: () => hasFocus });
  vi.mocked(showNotice).mockResolvedValue(hasNotices);
  vi.stubGlobal('window', new EventTarget());
  await hearMessage(JSON.stringify({ messageId: '1', notification, data }));
  expect(showMessage).not.toHaveBeenCalled(); // nobody would see it
  window.dispatchEvent(new Event('focus'));
  expect([showNotice, showMessage].map(it => vi.mocked(it).mock.calls.length)).toEqual([notices, messages]);
});
