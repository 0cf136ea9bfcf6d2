import type { BaseItemDto } from '../../../api/jellyfin/models';
import { Spinner } from '../../../ui/controls/Spinner';
import { ItemMenuButton } from '../../items';
import { useItem } from '../ItemPage';
import styles from './VersionMenu.module.css';

interface VersionMenuProps {
  item: BaseItemDto;
  /** Of the version in force. */
  versionId?: string;
}

/** The menu of the chosen version, which is an item of its own to the server: to delete it leaves the others. */
export function VersionMenu({ item, versionId = item.id }: VersionMenuProps) {
  if (!versionId || versionId === item.id) return <ItemMenuButton item={item} />;
  return <OtherVersionMenu key={versionId} versionId={versionId} />;
}

/** Nothing, where the server doesn't have it: the menu of another version would do the wrong thing. */
function OtherVersionMenu({ versionId }: { versionId: string }) {
  const { item, status } = useItem(versionId);
  if (status === 'loading') {
    return (
      <span className={styles.place}>
        <Spinner isSmall />
      </span>
    );
  }
  return status === 'loaded' && item && <ItemMenuButton item={item} />;
}
