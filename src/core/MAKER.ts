interface Maker {
  website?: string;
  rightsNotice?: string;
  /** Where users get help and tell of troubles. */
  helpPage?: string;
}

/** What a build says about who has made it. */
export const MAKER: Maker = {
  website: import.meta.env.VITE_MAKER_WEBSITE,
  rightsNotice: import.meta.env.VITE_MAKER_RIGHTS_NOTICE,
  helpPage: import.meta.env.VITE_MAKER_HELP_PAGE,
};
