import { texts } from '../../../l10n';
import { IconButton } from '../../../ui/controls/IconButton';
import { enterPictureInPicture } from './pictureInPicture';

export const PictureInPictureButton = () =>
  document.pictureInPictureEnabled && (
    <IconButton icon="picture_in_picture_alt" label={texts.pictureInPicture} onClick={enterPictureInPicture} />
  );
