import { openOverlay } from '../../../ui/controls/openOverlay';
import { HomeSectionsEditor } from './HomeSectionsEditor';

export const openHomeSectionsEditor = (): unknown => openOverlay(close => <HomeSectionsEditor onClose={close} />);
