import { store } from '../../core/host';
import { onUserDataChanged } from '../../session/userData';
import { homeDataAtom } from './homeDataAtom';

/** Whoever comes back to the page after a film finds what comes next in its place, and sees no row move. */
export function startHome(): void {
  onUserDataChanged(() => store.get(homeDataAtom)?.renewProgress());
}
