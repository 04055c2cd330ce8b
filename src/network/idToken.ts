import { isRecord, parseRecord, type TRecord } from '@/utils/records';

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

/** The group-wide id, which everybody has. */
export function velmoraIdOf({ identities }: TRecord): string | undefined {
  const [identity] = Array.isArray(identities) ? identities : [];
  const id: unknown = isRecord(identity) && identity.userId;
  return typeof id === 'string' && id ? id : undefined;
}

const idOf = ({ id }: TRecord) =>
  typeof id === 'number' || typeof id === 'string' ? id : undefined;

function readId(token: string, read: (claims: TRecord) => number | string | undefined) {
  try {
    return read(decodeTokenClaims(token));
  } catch {
    return undefined;
  }
}

/** The id in the app's own back end. */
export const userIdOf = (token: string) => readId(token, (claims) => idOf(readTokenUser(claims)));

/** Tells people apart, also those whom the app's own back end doesn't know. */
export const personIdOf = (token: string) => userIdOf(token) ?? readId(token, velmoraIdOf);

export function isReadableToken(token: unknown): token is string {
  try {
    return typeof token === 'string' && Boolean(decodeTokenClaims(token));
  } catch {
    return false;
  }
}
