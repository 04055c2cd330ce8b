import { hashText, randomBytes, randomUUID } from '@/platform/random';

export const createUuid = (): string => randomUUID();

/** 64 characters that nobody can guess. */
export const createSecret = (): string =>
  Array.from(randomBytes(32), (byte) => byte.toString(16).padStart(2, '0')).join('');

/** The SHA-256 hash of a text, written so that it can stand in an address. */
export async function hashForUrl(text: string): Promise<string> {
  const hash = await hashText(text);
  return hash.replace(/\+/g, '-').replace(/\//g, '_').replace(/=+$/, '');
}
