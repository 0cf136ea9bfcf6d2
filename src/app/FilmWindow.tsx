import { Provider } from 'jotai';
import { store } from '../core/host';
import { MusicLayer, PlayerLayer } from '../features/player';
import { Localized } from '../l10n';
import { Overlays } from '../ui/controls/Overlays';
import { HostNotices } from './HostNotices';

/** Shows nothing but what the main window has handed over. */
export function FilmWindow() {
  return (
    <Provider store={store}>
      <Localized>
        <PlayerLayer />
        <MusicLayer isAlone />
        <HostNotices />
        <Overlays />
      </Localized>
    </Provider>
  );
}
