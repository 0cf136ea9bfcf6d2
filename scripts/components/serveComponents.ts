import { createServer } from 'vite';
import { serveArt } from './serveArt';

/** Serves the page of all shared components, which follows each change of their source. */
export async function serveComponents(): Promise<{ address: string; end(): Promise<void> }> {
  const server = await createServer({
    logLevel: 'warn',
    plugins: [serveArt],
    server: { host: '127.0.0.1', port: 0 },
    cacheDir: 'node_modules/.cache/components',
  });
  await server.listen();
  const [address] = server.resolvedUrls!.local;
  return { address: new URL('src/ui/components/index.html', address).href, end: () => server.close() };
}
