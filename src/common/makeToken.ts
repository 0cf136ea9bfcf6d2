const TOKEN_BYTES = 32;

/** A secret that nobody can guess: 64 hexadecimal digits. */
export function makeToken(): string {
  const bytes = crypto.getRandomValues(new Uint8Array(TOKEN_BYTES));
  return Array.from(bytes, byte => byte.toString(16).padStart(2, '0')).join('');
}
