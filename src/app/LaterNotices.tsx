import { NoticeQuestion } from './NoticeQuestion';
import { WayHome } from './WayHome';

/** What nobody is asked or offered before the first page stands. */
export const LaterNotices = () => (
  <>
    <WayHome />
    <NoticeQuestion />
  </>
);
