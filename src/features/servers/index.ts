export { AddServerPage } from './AddServerPage';
export { ChooseServerPage } from './ChooseServerPage';
export { QuickConnectPage } from './QuickConnectPage';
export { SignInPage } from './SignInPage';
