import type { Sample, SampleUser } from './Sample';

/** A user as clients see it. */
export function describeUser(sample: Sample, { id, name, password, policy, lastSeenAt }: SampleUser) {
  return {
    Name: name,
    ServerId: sample.id,
    Id: id,
    HasPassword: password !== '',
    HasConfiguredPassword: password !== '',
    HasConfiguredEasyPassword: false,
    EnableAutoLogin: false,
    LastLoginDate: lastSeenAt,
    LastActivityDate: lastSeenAt,
    Policy: policy,
  };
}
