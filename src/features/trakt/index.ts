export { CalendarPage } from './calendar/CalendarPage';
export { hearTraktAnswer } from './link/hearTraktAnswer';
export { leaveTrakt } from './link/leaveTrakt';
export { startTraktLink } from './link/startTraktLink';
export { TraktConnectPage } from './link/TraktConnectPage';
export { TraktSuccessPage } from './link/TraktSuccessPage';
export { DiscoverListPage } from './lists/DiscoverListPage';
export { DiscoverPage } from './lists/DiscoverPage';
