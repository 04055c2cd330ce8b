import { heldInWorld } from '../worlds.ts';

/** The app's client id at this login service; the app reads the same setting. */
export const CLIENT_ID = process.env.EXPO_PUBLIC_DEV_CLIENT_ID ?? 'local';

type GivenCode = {
  userName: string;
  clientId: string;
  redirectUri: string;
  challenge?: string;
  expiresAt: number;
};

export const signIn = heldInWorld(() => {
  const codes: Record<string, GivenCode> = {};
  return { idTokenSeconds: 3600, refreshTokenSeconds: 30 * 24 * 3600, codes };
});
