export * as backend from '../../src/api/backend/models';
export * as jellyfin from '../../src/api/jellyfin/models';
export * as seerr from '../../src/api/seerr/models';
