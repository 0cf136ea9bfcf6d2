/** Of a hundred. Pictures are kept so, whatever the user has chosen since. */
export const KEPT_QUALITY = 80;
