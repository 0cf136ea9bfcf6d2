interface Maker {
  website?: string;
  rightsNotice?: string;
  /** Where users get help and tell of troubles. */
  helpPage?: string;
  /** Tells how a server sends its notices to the app. */
  noticesHelpPage?: string;
  /** Where users tell others what the app is like. */
  reviewPage?: string;
  /** Takes what users write in the app about it. */
  feedbackAddress?: string;
  /** Tells the newest version, and where it is had: `{ "version": "1.2.3", "link": "https://…" }`. */
  newestVersionAddress?: string;
  /** Tells values of `remoteConfigAtom` that have changed since this build. */
  configurationAddress?: string;
}

/** What a build says about who has made it. */
export const MAKER: Maker = {
  website: import.meta.env.VITE_MAKER_WEBSITE,
  rightsNotice: import.meta.env.VITE_MAKER_RIGHTS_NOTICE,
  helpPage: import.meta.env.VITE_MAKER_HELP_PAGE,
  noticesHelpPage: import.meta.env.VITE_MAKER_NOTICES_HELP_PAGE,
  reviewPage: import.meta.env.VITE_MAKER_REVIEW_PAGE,
  feedbackAddress: import.meta.env.VITE_MAKER_FEEDBACK_ADDRESS,
  newestVersionAddress: import.meta.env.VITE_MAKER_NEWEST_VERSION_ADDRESS,
  configurationAddress: import.meta.env.VITE_MAKER_CONFIGURATION_ADDRESS,
};
