import { createStore, del, get, set, update } from 'idb-keyval';
import { createSecureStore } from './credentials';

type TSealed = { iv: Uint8Array<ArrayBuffer>; data: ArrayBuffer };

const store = createStore('app-secrets', 'entries');
const KEY_NAME = 'key';

/** The browser keeps the key and lets nobody read it, this app included. */
async function loadKey(): Promise<CryptoKey> {
  // A device that is full can still be read.
  const stored = await get<CryptoKey>(KEY_NAME, store);
  if (stored) return stored;
  const fresh = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
    'encrypt',
    'decrypt',
  ]);
  // Two tabs may start at once: the first key written is the one that both use.
  await update<CryptoKey>(KEY_NAME, (known) => known ?? fresh, store);
  return (await get<CryptoKey>(KEY_NAME, store)) ?? fresh;
}

let keyRequest: Promise<CryptoKey> | undefined;
const getKey = () => {
  keyRequest ??= loadKey();
  return keyRequest;
};

export const secureStore = createSecureStore({
  async read(name) {
    const sealed = await get<TSealed>(name, store);
    if (!sealed) return undefined;
    const opened = await crypto.subtle.decrypt(
      { name: 'AES-GCM', iv: sealed.iv },
      await getKey(),
      sealed.data,
    );
    return new TextDecoder().decode(opened);
  },
  async write(name, text) {
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const data = await crypto.subtle.encrypt(
      { name: 'AES-GCM', iv },
      await getKey(),
      new TextEncoder().encode(text),
    );
    await set(name, { iv, data } satisfies TSealed, store);
  },
  remove: (name) => del(name, store),
});
