import { networkManager } from '@/network/networkManager';
import { now } from '@/utils/clock';
import { parseRecord, type TRecord } from '@/utils/records';
import { MIN_IN_MS } from '@/utils/time';

/** What a JSON web token says. Its signature is the server's to check. */
export function decodeTokenClaims(token: string): TRecord {
  const payload = token.split('.')[1] ?? '';
  const bytes = atob(payload.replace(/-/g, '+').replace(/_/g, '/'));
  const text = new TextDecoder().decode(Uint8Array.from(bytes, (byte) => byte.charCodeAt(0)));
  return parseRecord(text);
}

/** Whether the token has a minute or less to live. */
export function isIdTokenExpired(idToken: string) {
  const expiry = Number(decodeTokenClaims(idToken).exp ?? 0) * 1000;
  return !(expiry > now() + MIN_IN_MS);
}

/** The stored id token while it lives, else a new one; empty when none can be had. */
export async function getValidIdToken(): Promise<string> {
  const stored = await networkManager.getTokens();
  if (stored.id_token && !isIdTokenExpired(stored.id_token)) return stored.id_token;
  const answer = await networkManager.refreshToken();
  return answer.id_token ?? '';
}
