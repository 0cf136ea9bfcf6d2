import type { WireItem } from './TestServer';

/** A film that is called like its id. */
export const createTestItem = (Id: string, more: object = {}, MediaStreams: object[] = []): WireItem => ({
  ...{ Id, Name: Id, Type: 'Movie', MediaType: 'Video' },
  MediaSources: [{ Id, MediaStreams }],
  ...more,
});
