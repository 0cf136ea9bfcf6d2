export { askInGoodMoment } from './askInGoodMoment';
export { openFeedback } from './openFeedback';
export { startNotices } from './startNotices';
export { useHelp } from './useHelp';
