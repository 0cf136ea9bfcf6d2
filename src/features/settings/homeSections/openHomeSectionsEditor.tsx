import { openOverlay } from '../../../ui/controls/openOverlay';
import { HomeSectionsEditor } from './HomeSectionsEditor';

export function openHomeSectionsEditor(): void {
  const remove = openOverlay(<HomeSectionsEditor onClose={() => remove()} />);
}
