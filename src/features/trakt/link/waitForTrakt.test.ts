import { expect, it, vi } from 'vitest';
import { clientInfoAtom } from '../../../core/ClientInfo';
import { store } from '../../../core/host';
import { saveTraktLink } from '../../../session/accounts';
import { currentUserAtom } from '../../../session/session';
import { waitForTrakt } from './waitForTrakt';

vi.mock('../../../session/accounts', async () => {
  const { atom } = await import('jotai');
  const traktRefreshToken = JSON.stringify({ address: 'https://backend.example', token: 't0ken', name: 'Anna Sample' });
  return {
    savedUsersAtom: atom([{ id: 'anna', traktRefreshToken }]),
    mediaServerAtom: atom({}),
    streamHeadersAtom: atom({}),
    saveTraktLink: vi.fn(async () => {}),
  };
});

it('leaves an account alone that is linked, as a link on any web page can lead here', async () => {
  store.set(currentUserAtom, { id: 'anna', name: 'Anna', isAdministrator: false });
  store.set(clientInfoAtom, { backendAddress: 'https://backend.example' } as never);
  expect(await waitForTrakt(() => {}, new AbortController().signal)).toBe('linked');
  expect(saveTraktLink).not.toHaveBeenCalled();
});
