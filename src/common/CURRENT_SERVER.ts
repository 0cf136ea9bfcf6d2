/** The preference that tells which of the saved servers is in use. */
export const CURRENT_SERVER = 'currentServerIndexKey';
