interface Maker {
  website?: string;
  rightsNotice?: string;
  /** Where users get help and tell of troubles. */
  helpPage?: string;
  /** Tells how a server sends its notices to the app. */
  noticesHelpPage?: string;
}

/** What a build says about who has made it. */
export const MAKER: Maker = {
  website: import.meta.env.VITE_MAKER_WEBSITE,
  rightsNotice: import.meta.env.VITE_MAKER_RIGHTS_NOTICE,
  helpPage: import.meta.env.VITE_MAKER_HELP_PAGE,
  noticesHelpPage: import.meta.env.VITE_MAKER_NOTICES_HELP_PAGE,
};
