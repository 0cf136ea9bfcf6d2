import { store } from '../../../core/host';
import { currentEntryOf } from '../../../playback/PlaybackState';
import { playback } from '../../../playback/playback';
import { announceOnce } from '../../../ui/controls/announce';

/** Has a screen reader say what a press on "Next" has led to. */
export const tellEntry = () => announceOnce(currentEntryOf(store.get(playback.stateAtom))?.title ?? '');
