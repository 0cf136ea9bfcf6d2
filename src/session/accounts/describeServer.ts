import type { PublicSystemInfo } from '../../api/jellyfin/models';
import type { NewServer } from '../../platform/Accounts';

/** Where a server has answered, and what it has told of itself. */
export interface Found {
  address: string;
  info: PublicSystemInfo;
}

/** What is saved of a server. */
export function describeServer({ address, info }: Found): NewServer {
  const { id, serverName, version, productName, operatingSystem, startupWizardCompleted } = info;
  return {
    reference: id,
    serverName,
    version,
    productName,
    operatingSystem,
    startupWizardCompleted,
    publicAddress: address,
    isDefault: false,
  };
}
