/** The operating system's own notices, which are seen outside the app too. */
export interface NoticeCalls {
  /** False where the desktop has none. */
  hasNotices(): Promise<boolean>;
  /** In place of the one before that has the same id. When the user presses it, the page's `pressNotice` hears of it. */
  showNotice(notice: SystemNotice): Promise<void>;
  closeNotice(id: string): Promise<void>;
}

export interface SystemNotice {
  id: string;
  title: string;
  text: string;
  /** From 0 to 1, for a bar where the desktop draws one. */
  progress?: number;
  /** Changes what it says as long as it is there. Once the user has closed it, nothing happens. */
  isRenewal?: boolean;
}
