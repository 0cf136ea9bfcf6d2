import { host } from '../../../core/host';
import { act } from '../../../downloads/act';
import { texts } from '../../../l10n';
import { confirm } from '../../../ui/controls/confirm';
import type { ButtonAction } from '../../../ui/controls/MenuAction';

/** For files that are here. One that can't be deleted keeps none of the others. */
export const deleteDownloadAction = (name: string, itemIds: readonly string[]): ButtonAction => ({
  text: () => texts.deleteDownload,
  icon: 'delete',
  isDanger: true,
  async run() {
    const isWanted = await confirm({
      title: texts.delete,
      message: texts.deleteNamedDownload(name),
      confirmText: texts.delete,
      isDestructive: true,
    });
    if (!isWanted) return;
    for (const itemId of itemIds) await act(host.deleteDownload(itemId), texts.couldNotDeleteThisDownloadCheck);
  },
});
