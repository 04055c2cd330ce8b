import { Linking } from 'react-native';
import { isAppLink } from './appLink';

type TListener = (url: string) => void;

/** Addresses on the app's own scheme that the system, or a page inside the app, hands over. */
export const deepLinks = {
  /** The link that started the app, if one did. Development tools start it with links of theirs. */
  async getInitialURL(): Promise<string | null> {
    const url = await Linking.getInitialURL();
    return url && isAppLink(url) ? url : null;
  },

  /** Tells each link that reaches the running app. Returns the end of the subscription. */
  subscribe(listener: TListener): () => void {
    const subscription = Linking.addEventListener('url', ({ url }) => {
      if (isAppLink(url)) listener(url);
    });
    return () => subscription.remove();
  },

  /** Takes a link found inside the app. Others than the app's own are dropped. */
  receive(url: string): void {
    if (isAppLink(url)) void Linking.openURL(url);
  },
};
