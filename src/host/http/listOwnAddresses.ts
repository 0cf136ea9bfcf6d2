import { networkInterfaces } from 'node:os';

/** Others than before, and this machine is in another network. */
export const listOwnAddresses = (): string =>
  Object.values(networkInterfaces())
    .flatMap(each => each?.map(({ address }) => address))
    .join();
