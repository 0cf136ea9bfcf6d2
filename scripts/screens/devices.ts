import type { BrowserContextOptions } from 'playwright-core';

/** The screens that people have, each with how to start the app for it. */
export const DEVICES: { name: string; args: string[]; screen: BrowserContextOptions }[] = [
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

export const THEMES = ['light', 'dark'] as const;
