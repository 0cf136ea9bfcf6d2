import { useState } from 'react';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { LongList } from '../../../core/LongList';
import { texts } from '../../../l10n';
import { useRenewal } from '../../../session/useRenewal';
import { ListState, PosterGrid } from '../../../ui/cards';
import { ItemCard, iconOf } from '../../items';
import { askPart } from '../askPart';
import styles from './Members.module.css';

/** What a collection holds, in its own order. */
export function Members({ item: { id = '', name = '', type } }: { item: BaseItemDto }) {
  const [list] = useState(
    () =>
      new LongList((startIndex, limit, signal) =>
        askPart({ parentId: id, startIndex, limit, fields: ['canDownload', 'canDelete'] }, signal),
      ),
  );
  useRenewal(list);
  return (
    <div className={styles.members}>
      <PosterGrid
        label={name}
        list={list}
        keyOf={keyOf}
        renderCard={renderCard}
        empty={<ListState look="empty" title={texts.nothingToSeeHere} icon={iconOf(type)} />}
      />
    </div>
  );
}

const keyOf = ({ id = '' }: BaseItemDto) => id;
const renderCard = (item: BaseItemDto) => <ItemCard item={item} shape="portrait" />;
