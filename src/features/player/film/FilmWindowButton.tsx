import { texts } from '../../../l10n';
import { openFilmWindow } from '../../../playback/openFilmWindow';
import { IconButton } from '../../../ui/controls/IconButton';

export const FilmWindowButton = () => (
  <IconButton icon="picture_in_picture_alt" label={texts.windowOfItsOwn} onClick={openFilmWindow} />
);
