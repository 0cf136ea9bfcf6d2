import type { SampleUser, UserPolicy } from './Sample';

const ORDINARY: UserPolicy = {
  IsAdministrator: false,
  EnableContentDeletion: false,
  EnableContentDownloading: true,
  EnableAllFolders: true,
  EnabledFolders: [],
};

/** Who can sign in; the README names them. */
export function createUsers(): SampleUser[] {
  return [
    {
      id: '5be39e1a6d0c4b06a5f9b6a3a1f0c7d1',
      name: 'anna',
      password: 'sample',
      policy: { ...ORDINARY, IsAdministrator: true, EnableContentDeletion: true },
    },
    { id: '8c0f5a7e2b9d4f3c8e61d2a4b7c9f0e2', name: 'ben', password: 'sample', policy: ORDINARY },
    {
      id: '3c1d0a6f5b8e4f27a90d7be6428c51fa',
      name: 'mia', // a child
      password: '',
      policy: { ...ORDINARY, EnableContentDownloading: false, EnableAllFolders: false, MaxParentalRating: 10 },
    },
  ];
}
