import { parseRecord, type TRecord } from '@/utils/records';

/** What a JSON web token says. Its signature is the server's to check. */
export function decodeTokenClaims(token: string): TRecord {
  const payload = token.split('.')[1] ?? '';
  const bytes = atob(payload.replace(/-/g, '+').replace(/_/g, '/'));
  const text = new TextDecoder().decode(Uint8Array.from(bytes, (byte) => byte.charCodeAt(0)));
  return parseRecord(text);
}

/** The user whom a token is for; empty for one who has no profile in the app's own back end. */
export const readTokenUser = (claims: TRecord): TRecord =>
  parseRecord(String(claims.drovbot_user ?? '{}'));

export function userIdOf(token: string): number | string | undefined {
  try {
    const { id } = readTokenUser(decodeTokenClaims(token));
    return typeof id === 'number' || typeof id === 'string' ? id : undefined;
  } catch {
    return undefined;
  }
}

export function isReadableToken(token: unknown): token is string {
  try {
    return typeof token === 'string' && Boolean(decodeTokenClaims(token));
  } catch {
    return false;
  }
}
