import { useEffect, useState } from 'react';
import { type FoundServer, searchServers } from '../../session/connect';

/** A server may have been switched on after the app. */
const MOST_SEARCHES = 10;

/** The servers of the local network, as they answer. */
export function useServerSearch() {
  const [servers, setServers] = useState<readonly FoundServer[]>([]);
  const [isSearching, setIsSearching] = useState(true);
  useEffect(() => {
    const leaving = new AbortController();
    search(leaving.signal);
    return () => leaving.abort();
  }, []);
  return { servers, isSearching };

  async function search(signal: AbortSignal): Promise<void> {
    const add = (server: FoundServer) =>
      setServers(known => (known.some(({ id }) => id === server.id) ? known : [...known, server]));
    for (let searches = 0; searches < MOST_SEARCHES && !signal.aborted; searches++) {
      await searchServers(add, signal);
      setIsSearching(false);
    }
  }
}
