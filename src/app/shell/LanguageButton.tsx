import { texts } from '../../l10n';
import { IconButton } from '../../ui/controls/IconButton';
import { Menu } from '../../ui/controls/Menu';
import { useLanguageActions } from './useAccountActions';

export function LanguageButton() {
  const actions = useLanguageActions();
  return (
    <Menu label={texts.language} actions={actions}>
      {opener => <IconButton icon="language" label={texts.language} {...opener} />}
    </Menu>
  );
}
