/** The ports that media servers use behind each scheme, the usual one first. */
const PORTS = { 'https:': ['', '8096', '8920'], 'http:': ['', '8096'] };

/** Where the server may be that the user means, the best place first. What can be no address gives none. */
export function buildCandidateAddresses(typed: string): string[] {
  const text = typed.trim();
  const written = /^[a-z][a-z\d+.-]*:\/\//i.test(text) ? text : `http://${text}`;
  if (!URL.canParse(written)) return [];
  const url = new URL(written);
  if (!/^https?:$/.test(url.protocol)) return [];

  // An address that was copied from a browser leads to the server's own pages.
  const path = url.pathname.replace(/\/web(\/(index\.html)?)?$/, '').replace(/(?<!\/)\/+$/, '');
  const schemes = url.protocol === 'https:' ? (['https:'] as const) : (['https:', 'http:'] as const);
  return schemes.flatMap(scheme => {
    const ports = url.port ? [url.port] : PORTS[scheme];
    return ports.map(port => new URL(`${scheme}//${url.hostname}:${port}`).origin + path);
  });
}
