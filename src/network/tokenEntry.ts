import { secureStore } from '@/platform/secureStore';
import { parseRecord } from '@/utils/records';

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
    try {
      return credential && parseRecord(credential.password);
    } catch {
      // Nobody will ever be able to read it.
      return undefined;
    }
  },

  async write(tokens: Partial<TStoredTokens>) {
    await secureStore.setGenericPassword(TOKEN_KEY, JSON.stringify(tokens));
  },

  remove: () => secureStore.resetGenericPassword(),
};
