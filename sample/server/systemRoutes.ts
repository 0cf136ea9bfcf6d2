import { createHash } from 'node:crypto';
import { tellChange } from '../catalogue/tellChange';
import { type Call, forAdministrators, forAnyone, type Routes } from './Call';
import { describeServer } from './describeServer';
import { Refusal } from './Refusal';
import type { DisplayPreferences, Sample } from './Sample';

const FOLDER = '/var/lib/server';

/** What the server has for a client that hasn't kept anything yet. */
const DISPLAY_PREFERENCES = {
  SortBy: 'SortName',
  RememberIndexing: false,
  PrimaryImageHeight: 250,
  PrimaryImageWidth: 250,
  ScrollDirection: 'Horizontal',
  ShowBackdrop: true,
  RememberSorting: false,
  SortOrder: 'Ascending',
  ShowSidebar: false,
};

const CUSTOM_PREFERENCES = {
  chromecastVersion: 'stable',
  skipForwardLength: '30000',
  skipBackLength: '10000',
  enableNextVideoInfoOverlay: 'False',
  tvhome: null,
  dashboardTheme: null,
};

export const systemRoutes: Routes = {
  'GET /System/Info/Public': forAnyone(({ sample }) => describeServer(sample)),

  'GET /System/Info': ({ sample }) => ({
    OperatingSystemDisplayName: '',
    HasPendingRestart: false,
    IsShuttingDown: false,
    SupportsLibraryMonitor: true,
    WebSocketPortNumber: Number(new URL(sample.address).port),
    CompletedInstallations: [],
    CanSelfRestart: true,
    CanLaunchWebBrowser: false,
    ProgramDataPath: `${FOLDER}/data`,
    WebPath: '/usr/share/server/jellyfin-web',
    ItemsByNamePath: `${FOLDER}/data/metadata`,
    CachePath: `${FOLDER}/cache`,
    LogPath: `${FOLDER}/log`,
    InternalMetadataPath: `${FOLDER}/data/metadata`,
    TranscodingTempPath: `${FOLDER}/cache/transcodes`,
    CastReceiverApplications: [
      { Id: 'F007D354', Name: 'Stable' },
      { Id: '6F511C87', Name: 'Unstable' },
    ],
    HasUpdateAvailable: false,
    EncoderLocation: 'System',
    SystemArchitecture: 'X64',
    ...describeServer(sample),
  }),

  'GET /Branding/Configuration': forAnyone(() => ({ SplashscreenEnabled: false })),

  'GET /DisplayPreferences/{displayPreferencesId}': call => {
    const { CustomPrefs, ...kept } = call.sample.displayPreferences.get(preferencesKey(call)) ?? { CustomPrefs: {} };
    return {
      ...DISPLAY_PREFERENCES,
      ...kept,
      Id: toGuid(call.path.displayPreferencesId!),
      CustomPrefs: { ...CUSTOM_PREFERENCES, ...CustomPrefs },
      Client: call.query.text('client'),
    };
  },

  'POST /DisplayPreferences/{displayPreferencesId}': call => {
    call.sample.displayPreferences.set(preferencesKey(call), call.body as DisplayPreferences);
  },

  'POST /Library/Refresh': forAdministrators(({ sample }) => {
    const ids = sample.library.views.map(({ Id }) => Id);
    for (const id of ids) tellProgress(sample, id, 0);
    for (const id of ids) tellProgress(sample, id, 100);
  }),

  'POST /Items/{itemId}/Refresh': forAdministrators(({ path, sample }) => {
    const { views, items } = sample.library;
    const item = [...views, ...items].find(({ Id }) => Id === path.itemId);
    if (!item) throw Refusal.problem(404);
    if (item.IsFolder) {
      tellProgress(sample, item.Id, 0);
      tellProgress(sample, item.Id, 100);
    }
    tellChange(sample, { ItemsUpdated: [item.Id] });
  }),
};

function tellProgress(sample: Sample, itemId: string, percent: number): void {
  sample.tellAll('RefreshProgress', { ItemId: itemId, Progress: String(percent) });
}

function preferencesKey({ path, query, user }: Call): string {
  return [user.id, query.text('client'), path.displayPreferencesId].join(' ');
}

/** The server gives out ids, also for a name that a client has chosen. */
function toGuid(name: string): string {
  const hash = createHash('md5').update(name, 'utf16le').digest();
  const parts = [hash.subarray(0, 4).reverse(), hash.subarray(4, 6).reverse(), hash.subarray(6, 8).reverse()];
  return [...parts, hash.subarray(8, 10), hash.subarray(10)].map(part => part.toString('hex')).join('-');
}
