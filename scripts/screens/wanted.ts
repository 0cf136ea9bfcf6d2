import { parseArgs } from 'node:util';
import type { BrowserContextOptions } from 'playwright-core';

export type Device = { name: string; args: string[]; screen: BrowserContextOptions };

/** The screens that people have, each with how to start the app for it. */
const DEVICES: Device[] = [
  {
    name: 'phone',
    args: ['--device', 'phone'],
    screen: { viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true },
  },
  {
    name: 'tablet',
    args: ['--device', 'tablet'],
    screen: { viewport: { width: 834, height: 1112 }, isMobile: true, hasTouch: true },
  },
  { name: 'desktop', args: ['--device', 'desktop'], screen: { viewport: { width: 1440, height: 900 } } },
  { name: 'tv', args: ['--tv'], screen: { viewport: { width: 1920, height: 1080 } } },
];

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    device: { type: 'string' },
    size: { type: 'string' },
    theme: { type: 'string' },
    language: { type: 'string' },
    text: { type: 'string', default: '100' },
  },
});

/** What the pictures are to show, from the command line. */
export const wanted = {
  pages: positionals,
  devices: DEVICES.filter(({ name }) => name === (values.device ?? name)).map(device => resize(device, values.size)),
  themes: values.theme ? [values.theme] : ['light', 'system', 'dark'],
  language: values.language,
  textPercent: Number(values.text),
};

function resize(device: Device, size?: string): Device {
  if (!size) return device;
  const [width = 0, height = 0] = size.split('x').map(Number);
  return { ...device, screen: { ...device.screen, viewport: { width, height } } };
}
