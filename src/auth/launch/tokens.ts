import { decodeTokenClaims } from '@/network/idToken';
import { networkManager } from '@/network/networkManager';
import { now } from '@/utils/clock';
import { MIN_IN_MS } from '@/utils/time';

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
