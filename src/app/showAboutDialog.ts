import { openWebPage } from '../core/openWebPage';
import { texts } from '../l10n';
import { confirm } from '../ui/controls/confirm';

/** What a build may say about who has made it. */
interface Maker {
  website?: string;
  rightsNotice?: string;
}

const MAKER: Maker = {
  website: import.meta.env.VITE_MAKER_WEBSITE,
  rightsNotice: import.meta.env.VITE_MAKER_RIGHTS_NOTICE,
};

export async function showAboutDialog(
  appVersion: string,
  { website, rightsNotice }: Maker = MAKER,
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
