import { useAtomValue } from 'jotai';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { texts } from '../../l10n';
import { IconButton } from '../../ui/common/controls/IconButton';
import { Menu } from '../../ui/common/controls/Menu';
import { usePageStack } from '../../ui/common/PageStack';
import { listItemActions } from './listItemActions';
import { playItemsAtom } from './playItems';
import { playQueueAtom } from './playQueue';
import { useUserData } from './userData';

/** Opens all that can be done with an item. */
export function ItemMenuButton({ item }: { item: BaseItemDto }) {
  const userData = useUserData(item);
  const playItems = useAtomValue(playItemsAtom);
  const pages = usePageStack();
  useAtomValue(playQueueAtom); // some of the actions depend on it
  return (
    <Menu label={texts.more} actions={listItemActions(item, { userData, playItems, pages })}>
      {opener => <IconButton icon="more_vert" label={texts.more} {...opener} />}
    </Menu>
  );
}
