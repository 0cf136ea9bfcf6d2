export { AddServerPage } from './AddServerPage';
export { ChooseServerPage } from './ChooseServerPage';
export { SignInPage } from './SignInPage';
