import { texts } from '../../l10n';

/** What keeps a server from being used, the most telling first: of several addresses, one reason is shown. */
const TEXTS = {
  isStarting: (server: string) => texts.serverIsStarting(server),
  isNotSetUp: () => texts.finishServerSetup,
  isTooOld: (server: string) => texts.serverVersionTooLow(server),
  hasUntrustedCertificate: (server: string) => texts.certificateNotTrusted(server),
  isAnotherProduct: (server: string) => texts.notAMediaServer(server),
  isFailing: (server: string) => texts.serverHasFault(server),
  isOffline: () => texts.noNetwork,
  isUnreachable: (server: string) => texts.couldNotConnectToServer(server),
};

export type ConnectTroubleKind = keyof typeof TEXTS;
export const CONNECT_TROUBLES = Object.keys(TEXTS) as ConnectTroubleKind[];

export class ConnectTrouble extends Error {
  override name = 'ConnectTrouble';

  constructor(
    readonly kind: ConnectTroubleKind,
    /** The server's name, or its address where it has told none. */
    readonly server: string,
  ) {
    super(`${server} ${kind}`);
  }

  /** For people, in the language of the moment. */
  get text(): string {
    return TEXTS[this.kind](this.server);
  }
}
