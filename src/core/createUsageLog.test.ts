import { expect, it } from 'vitest';
import type { UsageEvent } from '../platform/Notes';
import { createUsageLog } from './createUsageLog';
import { probeDevice } from './probeDevice';

const DEVICE = { isIpad: 'false', isPhysicalDevice: 'true', isTv: 'true' };

it('tells two services of each event, with the facts of the device', async () => {
  const { usageLog, events } = await openUsageLog('Living room');
  await usageLog.logAnalyticsEvent('music_playback_started', { isTv: 'no', album: 'Blue' });
  const parameters = { album: 'Blue', ...DEVICE, deviceName: 'Living room' };
  expect(events.splice(0)).toEqual([
    { service: 'feedback', name: 'music_playback_started', parameters },
    { service: 'analytics', name: 'music_playback_started', parameters },
  ]);

  await usageLog.logScreenView('DiscoveryPage', 'discover', { type: 'movie' });
  expect(events).toEqual([
    { service: 'feedback', name: 'discover_screen_view', parameters: { type: 'movie', ...DEVICE } },
    {
      service: 'analytics',
      name: 'screen_view',
      parameters: { screen_class: 'DiscoveryPage', screen_name: 'discover', type: 'movie', ...DEVICE },
    },
  ]);
});

it('keeps a headset out of the analytics', async () => {
  const { usageLog, events } = await openUsageLog('Conquest 3');
  await usageLog.logScreenView('SettingPage', 'Settings');
  await usageLog.logAnalyticsEvent('airplay_connected');
  expect(events.map(({ service }) => service)).toEqual(['feedback', 'feedback']);
});

async function openUsageLog(model: string) {
  const events: UsageEvent[] = [];
  const notes = { noteCrash: async () => {}, noteUsage: async (event: UsageEvent) => void events.push(event) };
  const machine = {
    deviceKind: 'tv',
    model,
    deviceId: 'a1',
    appVersion: '1.0.0',
    isPhysicalDevice: true,
    language: 'en',
  } as const;
  return { events, usageLog: createUsageLog(notes, await probeDevice({ describeMachine: async () => machine })) };
}
