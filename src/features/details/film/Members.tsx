import { useState } from 'react';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { PagedList } from '../../../core/PagedList';
import { texts } from '../../../l10n';
import { useRenewal } from '../../../session/useRenewal';
import { ListState, PosterGrid } from '../../../ui/cards';
import { ItemCard, iconOf } from '../../items';
import { askItems } from '../askItems';
import styles from './Members.module.css';

const PAGE_SIZE = 30;

/** What a collection holds, in its own order. */
export function Members({ item: { id = '', name = '', type } }: { item: BaseItemDto }) {
  const [list] = useState(
    () =>
      new PagedList((startIndex, signal) =>
        askItems({ parentId: id, startIndex, limit: PAGE_SIZE, fields: ['canDelete'] }, signal),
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
