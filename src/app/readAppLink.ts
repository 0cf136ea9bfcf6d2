import { MAKER } from '../core/MAKER';

/**
 * The location in a link into the app: "quorvin://tv.example/item/1" leads to "/item/1", and so do, where the maker's
 * website is "https://tv.example", "https://tv.example/item/1" and "https://tv.example/app/item/1". Other web pages lead
 * nowhere.
 */
export function readAppLink(link: string, website = MAKER.website): string | undefined {
  if (link.startsWith('/')) return link; // of the app's own making
  const inApp = link.replace(/^quorvin:\/\/[^/?]*/i, '');
  if (inApp !== link) return inApp.startsWith('/') ? inApp : `/${inApp}`;
  if (!website || !URL.canParse(link) || new URL(link).origin !== new URL(website).origin) return undefined;
  const { pathname, search } = new URL(link);
  return `${pathname.replace(/^\/app(?=\/|$)/, '') || '/'}${search}`;
}
