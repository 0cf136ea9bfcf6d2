import { MAKER } from '../../core/MAKER';
import { openWebPage } from '../../core/openWebPage';
import { texts } from '../../l10n';
import { confirm } from '../../ui/controls/confirm';

export async function showAboutDialog(
  appVersion: string,
  { website, rightsNotice }: Pick<typeof MAKER, 'website' | 'rightsNotice'> = MAKER,
  open: (address: string) => void = openWebPage,
): Promise<void> {
  const wantsMore = await confirm({
    title: texts.aboutQuorvin,
    message: [texts.aboutVersion(appVersion), rightsNotice].filter(Boolean).join('\n\n'),
    confirmText: website ? texts.visitWebsite : texts.dismiss,
    cancelText: texts.dismiss,
    canCancel: website !== undefined,
  });
  if (wantsMore && website) open(website);
}
