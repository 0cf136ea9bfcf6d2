/** Whether the page that is open is an entry's own or lies below it. The home page has no pages below it. */
export function isRouteActive(location: string, entryLocation: string): boolean {
  const [path = ''] = location.split('?');
  const [entryPath = ''] = entryLocation.split('?');
  return path === entryPath || (entryPath.length > 1 && path.startsWith(entryPath));
}
