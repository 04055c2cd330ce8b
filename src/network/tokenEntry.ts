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

async function readNow(): Promise<Partial<TStoredTokens> | undefined> {
  const credential = await secureStore.getGenericPassword();
  try {
    return credential && parseRecord(credential.password);
  } catch {
    // Nobody will ever be able to read it.
    return undefined;
  }
}

/** What has been read ahead and not asked for yet. */
let ahead: ReturnType<typeof readNow> | undefined;

/** The user's tokens as the secure store holds them. */
export const tokenEntry = {
  /** For the start, which asks as soon as the device has read other things. */
  readAhead() {
    ahead = readNow();
    // Whoever asks hears of a failure.
    ahead.catch(() => {});
  },

  read() {
    const tokens = ahead ?? readNow();
    ahead = undefined;
    return tokens;
  },

  async write(tokens: Partial<TStoredTokens>) {
    ahead = undefined;
    await secureStore.setGenericPassword(TOKEN_KEY, JSON.stringify(tokens));
  },

  async remove() {
    ahead = undefined;
    await secureStore.resetGenericPassword();
  },
};
