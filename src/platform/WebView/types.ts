import type { ReactElement, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type TWebViewHandle = {
  /** Runs a script in the page. */
  runScript(script: string): void;
  /** The page gets a message event with this text; one of another site gets nothing. */
  postMessage(text: string): void;
  goBack(): void;
  reload(): void;
};

export type TWebViewProps = {
  url: string;
  ref?: Ref<TWebViewHandle>;
  /** Runs at each load of a page of the same site, before the page's own scripts. */
  injectedScript?: string;
  /** Whether a page of the same site may ask for the camera. A browser asks its user at each. */
  hasCamera?: boolean;
  userAgent?: string;
  /** The page that leads there, for sites that want to know. A browser tells it by itself. */
  referrer?: string;
  /** Told at the start of each load, and at its end. */
  onLoadStart?: () => void;
  onLoadEnd?: () => void;
  onTitle?: (title: string) => void;
  /** Where the page is, after each step that it takes. A browser doesn't tell. */
  onAddress?: (url: string) => void;
  /**
   * A text that the page posted. Once another site's page is shown there, or a frame speaks for itself,
   * nobody is listened to.
   */
  onMessage?: (text: string) => void;
  /** A link that is no web page, the app's own among them. Without this, the system opens it. */
  onExternalLink?: (url: string) => void;
  /** The page wants a new window. Without this, the system opens the address. */
  onNewWindow?: (url: string) => void;
  /** Stands for a page that couldn't be loaded, or was ended by the system. A browser doesn't tell of one. */
  renderFailed: (reload: () => void) => ReactElement;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};
