import { texts } from '../../l10n';
import { locationOf, type Screens } from '../pages';
import { StandInPage } from './StandInPage';

export const standInScreens: Screens = {
  home: () => (
    <StandInPage
      title={texts.home}
      links={[
        locationOf('library', { itemId: 'films' }),
        locationOf('item', { itemId: 'lantern', transparent: true }),
        locationOf('serverLogin'),
      ]}
    />
  ),
  library: ({ itemId }) => <StandInPage title={itemId} links={[locationOf('item', { itemId: 'lantern' })]} />,
  item: ({ itemId }) => <StandInPage title={itemId} links={[locationOf('person', { itemId: 'mira' })]} />,
  person: ({ itemId }) => <StandInPage title={itemId} links={[]} />,
  search: ({ query }) => <StandInPage title={query ?? texts.search} links={[]} />,
  settings: () => <StandInPage title={texts.settings} links={[]} />,
  calendar: () => <StandInPage title={texts.calendar} links={[]} />,
  discover: ({ mediaType }) => <StandInPage title={mediaType} links={[]} />,
  downloads: () => <StandInPage title={texts.downloads} links={[]} />,
  onboarding: () => <StandInPage title={texts.whatsNew} links={[]} />,
  serverLogin: () => <StandInPage title={texts.login} links={[]} />,
};
