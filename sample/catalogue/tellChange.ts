import type { Sample } from '../server/Sample';

interface LibraryChange {
  ItemsAdded?: string[];
  ItemsRemoved?: string[];
  ItemsUpdated?: string[];
}

export function tellChange(sample: Sample, change: LibraryChange): void {
  sample.tellAll('LibraryChanged', {
    FoldersAddedTo: [],
    FoldersRemovedFrom: [],
    ItemsAdded: [],
    ItemsRemoved: [],
    ItemsUpdated: [],
    CollectionFolders: [],
    IsEmpty: false,
    ...change,
  });
}
