export { ItemTabs } from './ItemTabs';
export { TabsPlace } from './TabsPlace';
