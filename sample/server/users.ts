/*
 * Builds the sample accounts of an administrator, an ordinary user and a child from the views of a
 * library. ORDINARY is the base of all three policies: ben has the object itself, the others
 * shallow copies with their own changes. The child's folders are the ids of matching views, so
 * they follow the library.
 */
import type { Library } from '../catalogue/Library';
import type { SampleUser, UserPolicy } from './Sample';

const ORDINARY: UserPolicy = {
  IsAdministrator: false,
  EnableContentDeletion: false,
  EnableContentDownloading: true,
  EnableAllFolders: true,
  EnabledFolders: [],
};

/** What a child may see. */
const CHILDREN = { libraries: ['movies', 'tvshows'], age: 10 };

/** Who can sign in; the README names them. */
export function createUsers({ views }: Library): SampleUser[] {
  // A view without a CollectionType becomes the text 'undefined', which matches nothing, so it is
  // left out.
  const childrensViews = views.filter(view => CHILDREN.libraries.includes(String(view.CollectionType)));
  return [
    {
      id: '7befc8ffaa1b4781b2de13955dbb1dd1',
      name: 'anna',
      password: 'sample',
      policy: { ...ORDINARY, IsAdministrator: true, EnableContentDeletion: true },
    },
    { id: 'e912c37bbab647e9bb7b3e4326c54e5f', name: 'ben', password: 'sample', policy: ORDINARY },
    {
      id: '3c1d0a6f5b8e4f27a90d7be6428c51fa',
      name: 'mia',
      password: '',
      policy: {
        ...ORDINARY,
        EnableContentDownloading: false,
        EnableAllFolders: false,
        EnabledFolders: childrensViews.map(view => view.Id),
        MaxParentalRating: CHILDREN.age,
      },
    },
  ];
}
