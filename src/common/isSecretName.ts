/** What signs somebody in, whatever API, record, header or address it stands in. */
const SECRETS = new Set(
  `accesstoken adminpass apikey auth authheader authorization authpass authtoken botapi certificatepassword cookie
  currentpassword currentpw devicecode firebasemessagingtoken jellyfinauthtoken jellyseerrcookie newpassword newpw
  opensubtitlespasswordhash opentoken password pin plextoken proxyauthorization pushbulletaccesstoken
  pushoverapplicationtoken pushoveruserkey pw rcuid refreshtoken requiredhttpheaders secret setcookie sid token
  traktrefreshtoken usertoken webhookurl xapikey xembytoken xmediabrowsertoken xsetcookie`.split(/\s+/),
);

/** Whether a value of this name must not stand in a log, an error or any other text. */
export const isSecretName = (name: string) => SECRETS.has(name.replace(/[-_]/g, '').toLowerCase());
