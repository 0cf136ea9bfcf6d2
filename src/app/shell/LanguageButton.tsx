import { useSetAtom } from 'jotai';
import { useEffect } from 'react';
import { texts } from '../../l10n';
import { wasLanguageChosenAtom } from '../../session/session';
import { IconButton } from '../../ui/controls/IconButton';
import { Menu } from '../../ui/controls/Menu';
import { useLanguageActions } from './useAccountActions';

export function LanguageButton() {
  const noteChoice = useSetAtom(wasLanguageChosenAtom);
  useEffect(() => () => noteChoice(false), [noteChoice]);
  const actions = useLanguageActions().map(action => ({
    ...action,
    run() {
      noteChoice(true);
      return action.run();
    },
  }));
  return (
    <Menu label={texts.language} actions={actions}>
      {opener => <IconButton icon="language" label={texts.language} {...opener} />}
    </Menu>
  );
}
