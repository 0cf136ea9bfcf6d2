export { DevicesPage } from './devices/DevicesPage';
export { SettingsPage } from './SettingsPage';
