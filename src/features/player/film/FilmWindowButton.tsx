import { texts } from '../../../l10n';
import { openFilmWindow } from '../../../playback/windows/openFilmWindow';
import { IconButton } from '../../../ui/controls/IconButton';

export const FilmWindowButton = () => (
  <IconButton icon="open_in_new" label={texts.windowOfItsOwn} onClick={openFilmWindow} />
);
