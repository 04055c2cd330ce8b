import * as WebBrowser from 'expo-web-browser';
import { IS_ANDROID } from '@/platform/facts';

export type TBrowserSessionResult = { type: string; url?: string };

/** A sign-in page in the system's own browser, shown over the app. */
export const browserSession = {
  /** On Android it needs an installed browser that can be shown inside an app. */
  async isAvailable(): Promise<boolean> {
    if (!IS_ANDROID) return true;
    const { browserPackages } = await WebBrowser.getCustomTabsSupportingBrowsersAsync();
    return browserPackages.length > 0;
  },

  /**
   * Ends with type "success" and the address when the page reaches the redirect address. On Android
   * that address has come in as a link of its own by then, and must not be handed over again.
   */
  async open(url: string, redirectUri: string): Promise<TBrowserSessionResult> {
    const options = { preferEphemeralSession: true };
    const result = await WebBrowser.openAuthSessionAsync(url, redirectUri, options);
    return IS_ANDROID && result.type === 'success' ? { type: 'delivered' } : result;
  },
};
