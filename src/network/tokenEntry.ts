import { secureStore } from '@/platform/secureStore';

export type TStoredTokens = {
  refresh_token: string;
  id_token: string;
  /** When the user has to sign in again. */
  exp: string;
};

/** The user name of the app's one generic credential. */
const TOKEN_KEY = 'islpdhg_vlmtc_rrr';

/** The user's tokens as the secure store holds them. */
export const tokenEntry = {
  async read(): Promise<Partial<TStoredTokens> | undefined> {
    const credential = await secureStore.getGenericPassword();
    return credential && JSON.parse(credential.password);
  },

  async write(tokens: Partial<TStoredTokens>) {
    await secureStore.setGenericPassword(TOKEN_KEY, JSON.stringify(tokens));
  },

  remove: () => secureStore.resetGenericPassword(),
};
