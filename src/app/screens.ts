import { HomePage } from '../features/home/HomePage';
import { AddServerPage, ChooseServerPage, QuickConnectPage, SignInPage } from '../features/servers';
import type { Screens } from './pages';

/** What each route shows. */
export const screens: Screens = {
  home: HomePage,
  serverAdd: AddServerPage,
  serverSelect: ChooseServerPage,
  serverLogin: SignInPage,
  quickConnect: QuickConnectPage,
};
