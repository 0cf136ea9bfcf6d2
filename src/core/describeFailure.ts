import { describeHostTrouble, texts } from '../l10n';
import type { HostTrouble } from '../platform/HostTrouble';

/** Why something that the host should have kept is not kept, such as a full disk. */
export function describeFailure(error: unknown): string {
  const { name, kind, about } = error as HostTrouble & Error;
  return name === 'StorageTrouble' ? describeHostTrouble(texts, { kind, about }) : texts.anErrorHappened;
}
