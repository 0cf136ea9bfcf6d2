import { host } from './host';

/**
 * Leads out of the app. Its own window has a browser profile in which the user is signed in nowhere and which ends with
 * the app, so there the system's browser takes over.
 */
export async function openWebPage(address: string): Promise<void> {
  const isOwnWindow = !matchMedia('(display-mode: browser)').matches;
  const isOpen = isOwnWindow && (await host.openWebPage(address).catch(() => false));
  if (!isOpen) window.open(address, '_blank', 'noopener');
}
