/**
 * The sign-in that this app has begun. Its `state` comes back in the login page's link and tells
 * that link from one that some web page or other app made up; its code verifier lets only this app
 * exchange the code. Both wait in the secure store: the system may end the app while the user is on
 * the login page, and the link then starts it anew.
 */

import { secureStore } from '@/platform/secureStore';
import type { TCredentials } from '@/platform/secureStore/credentials';
import { createSecret, hashForUrl } from '@/utils/random';

const ENTRY = 'login';

/** On a device that is full, the app alone remembers it. */
let unsaved: TCredentials | undefined;

const read = async () => unsaved ?? (await secureStore.getServerCredentials(ENTRY));

/** Begins a sign-in; the one before is no longer awaited. Returns the address of its login page. */
export async function startLogin(authorizeUrl: string): Promise<string> {
  const state = createSecret();
  const codeVerifier = createSecret();
  unsaved = undefined;
  await secureStore.setServerCredentials(ENTRY, state, codeVerifier).catch(() => {
    unsaved = { username: state, password: codeVerifier };
  });
  const codeChallenge = await hashForUrl(codeVerifier);
  return `${authorizeUrl}&state=${state}&code_challenge=${codeChallenge}&code_challenge_method=S256`;
}

/** Whether a login link with this state answers the sign-in that waits. */
export async function isPendingLogin(state: string | undefined): Promise<boolean> {
  const pending = await read();
  return pending !== undefined && pending.username === state;
}

/** The proof that goes with the code, once; absent when no sign-in waits. */
export async function takeCodeVerifier(): Promise<string | undefined> {
  const pending = await read();
  unsaved = undefined;
  if (pending) await secureStore.resetServerCredentials(ENTRY);
  return pending?.password;
}
