import {
  CryptoDigestAlgorithm,
  CryptoEncoding,
  digestStringAsync,
  getRandomValues,
} from 'expo-crypto';

export { randomUUID } from 'expo-crypto';

export const randomBytes = (count: number): Uint8Array => getRandomValues(new Uint8Array(count));

/** The SHA-256 hash of a text, in base 64. */
export const hashText = (text: string): Promise<string> =>
  digestStringAsync(CryptoDigestAlgorithm.SHA256, text, { encoding: CryptoEncoding.BASE64 });
