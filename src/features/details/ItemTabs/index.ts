export { ItemTabs } from './ItemTabs';
