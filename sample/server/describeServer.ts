import type { Sample } from './Sample';

/** What the server tells about itself before anybody has signed in. */
export function describeServer(sample: Sample) {
  return {
    LocalAddress: sample.address,
    ServerName: sample.name,
    Version: sample.misbehaviour.version ?? '12.0.0',
    ProductName: sample.misbehaviour.product ?? 'Jellyfin Server',
    OperatingSystem: '',
    Id: sample.id,
    StartupWizardCompleted: true,
  };
}
