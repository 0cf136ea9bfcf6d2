/** On all that comes from servers: the host hands it out in the app's own origin, where it must never run as a page. */
export const foreignHeaders = {
  'content-security-policy': "default-src 'none'; style-src 'unsafe-inline'; sandbox", // a drawing may hold scripts
  'x-content-type-options': 'nosniff',
  'cross-origin-resource-policy': 'same-origin',
};
