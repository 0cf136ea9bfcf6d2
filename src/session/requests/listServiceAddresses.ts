/** Where the request service may be that the user means, the safe place first. What can be no address gives none. */
export function listServiceAddresses(typed: string): string[] {
  const text = typed.trim();
  const written = /^[a-z][a-z\d+.-]*:\/\//i.test(text) ? [text] : [`https://${text}`, `http://${text}`];
  return written
    .filter(address => URL.canParse(address) && /^https?:/i.test(address))
    .map(address => `${new URL(address).origin}/api/v1`);
}
