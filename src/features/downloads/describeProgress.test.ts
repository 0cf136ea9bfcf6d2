import { expect, it } from 'vitest';
import type { Download } from '../../platform/Downloads';
import { describeProgress } from './describeProgress';

const MB = 1_000_000;

it.each<[string, Partial<Download>]>([
  ['18 MB/s - 2 minutes left', { bytesPerSecond: 17.6 * MB, progress: 0.5, sizeBytes: 4000 * MB }],
  ['400 kB/s - 1 hour 24 minutes left', { bytesPerSecond: 0.4 * MB, progress: 0, sizeBytes: 2000 * MB }],
  ['3 MB/s - Less than a minute left', { bytesPerSecond: 2.5 * MB, progress: 0.99, sizeBytes: 100 * MB }],
  ['3 MB/s', { bytesPerSecond: 2.5 * MB }],
  ['-- MB/s', { bytesPerSecond: 0, sizeBytes: 100 * MB }],
  ['Paused', { status: 'paused' }],
  ['Waiting', { status: 'waiting' }],
  ['Download failed', { status: 'failed' }],
  ['The server no longer has this file.', { status: 'failed', trouble: 'missing' }],
])('says "%s"', (sentence, download) => {
  const running: Download = { itemId: '1', status: 'running', progress: 0, url: '' };
  expect(describeProgress({ ...running, ...download })).toBe(sentence);
});
