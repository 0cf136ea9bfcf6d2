import type { BaseItemDto } from '../../../api/jellyfin/models';
import { texts } from '../../../l10n';
import { ChoiceMenu } from './ChoiceMenu';

/** The versions of an item as a menu, for its ledger. Nothing, where there is only one. */
export function listVersions(
  { mediaSources = [] }: BaseItemDto,
  chosenId: string | undefined,
  onChoose: (id?: string) => void,
) {
  if (mediaSources.length < 2) return [];
  const label = texts.versionLabel;
  const options = mediaSources.map(({ id, name }, index) => ({ value: id, text: name || `${label} ${index + 1}` }));
  return [{ label, value: <ChoiceMenu {...{ label, options }} value={chosenId} onChange={onChoose} /> }];
}
