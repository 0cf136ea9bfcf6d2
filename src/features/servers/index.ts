export { AddServerPage } from './AddServerPage';
export { ChooseServerPage } from './ChooseServerPage';
export { ServerPage } from './ServerPage';
export { SignInPage } from './SignInPage';
