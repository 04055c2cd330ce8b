import { parseRecord, type TRecord } from '@/utils/records';

/** What a JSON web token says. Its signature is the server's to check. */
export function decodeTokenClaims(token: string): TRecord {
  const payload = token.split('.')[1] ?? '';
  const bytes = atob(payload.replace(/-/g, '+').replace(/_/g, '/'));
  const text = new TextDecoder().decode(Uint8Array.from(bytes, (byte) => byte.charCodeAt(0)));
  return parseRecord(text);
}

export function isReadableToken(token: unknown): token is string {
  try {
    return typeof token === 'string' && Boolean(decodeTokenClaims(token));
  } catch {
    return false;
  }
}
