import { createServer } from 'vite';
import { serveArt } from './serveArt';

interface TrialPages {
  /** Every shared component in all its states. */
  components: string;
  /** The frame of the app around pages that stand in for the real ones. */
  frame: string;
  end(): Promise<void>;
}

/** Serves the pages for people who work on the app's looks. They follow each change of their source. */
export async function serveComponents(): Promise<TrialPages> {
  const server = await createServer({
    logLevel: 'warn',
    plugins: [serveArt],
    server: { host: '127.0.0.1', port: 0 },
    cacheDir: 'node_modules/.cache/components',
  });
  await server.listen();
  const [address] = server.resolvedUrls!.local;
  return {
    components: new URL('src/gallery/index.html', address).href,
    frame: new URL('src/gallery/frame/index.html?library=sample', address).href,
    end: () => server.close(),
  };
}
