import type * as native from './index';

export const randomUUID: typeof native.randomUUID = () => crypto.randomUUID();

export const randomBytes: typeof native.randomBytes = (count) =>
  crypto.getRandomValues(new Uint8Array(count));

export const hashText: typeof native.hashText = async (text) => {
  const hash = await crypto.subtle.digest('SHA-256', new TextEncoder().encode(text));
  return btoa(String.fromCharCode(...new Uint8Array(hash)));
};
