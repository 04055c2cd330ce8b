import { useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { isAppLink } from '@/platform/deepLinks/appLink';
import { openURL } from '@/platform/urlOpener';
import type { TWebViewProps } from './types';

export type { TWebViewHandle, TWebViewProps } from './types';

const openOutside = (url: string) => void openURL(url).catch(() => {});

/**
 * A frame. The browser hides from us where it goes and what it is called, and a page in it can't
 * open the app's links: it posts them, and everything else that it has to say, to this window.
 */
export function WebView({
  url,
  ref,
  injectedScript,
  onLoadStart,
  onLoadEnd,
  onMessage,
  onExternalLink = openOutside,
  style,
  testID,
}: TWebViewProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const receive = useRef((_text: string) => {});
  const { origin } = new URL(url, window.location.href);

  /** Only a page of our own origin lets us in. */
  const runScript = (script: string) => {
    if (origin !== window.location.origin) return;
    const element = frame.current?.contentDocument?.createElement('script');
    if (!element) return;
    element.textContent = script;
    frame.current?.contentDocument?.head.append(element);
  };

  const postMessage = (text: string) => frame.current?.contentWindow?.postMessage(text, origin);

  useImperativeHandle(ref, () => ({
    runScript,
    postMessage,
    goBack: () => window.history.back(),
    reload: () => frame.current?.setAttribute('src', url),
  }));

  useEffect(() => {
    receive.current = (text) => (isAppLink(text) ? onExternalLink(text) : onMessage?.(text));
  });

  useEffect(() => {
    // Any window may post to this one: only the page that was opened here is listened to.
    const onPost = ({ source, origin: sender, data }: MessageEvent) => {
      const isOurs = source === frame.current?.contentWindow && sender === origin;
      if (isOurs && typeof data === 'string') receive.current(data);
    };
    window.addEventListener('message', onPost);
    return () => window.removeEventListener('message', onPost);
  }, [origin]);

  const hasLoaded = useRef(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each address is a load of its own
  useEffect(() => onLoadStart?.(), [url]);

  return (
    <View style={[styles.container, style]} testID={testID}>
      <iframe
        ref={frame}
        data-steps-back={ref !== undefined}
        src={url}
        title="Web page"
        sandbox="allow-scripts allow-forms allow-same-origin allow-popups allow-downloads"
        onLoad={() => {
          // Of a step that the page took by itself, a browser tells only the end.
          if (hasLoaded.current) onLoadStart?.();
          hasLoaded.current = true;
          if (injectedScript && origin === window.location.origin) runScript(injectedScript);
          // A page of another site can be so kind as to run it by itself.
          else if (injectedScript) postMessage(`javascript:${injectedScript}`);
          onLoadEnd?.();
        }}
        style={{ flex: 1, border: 0 }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ container: { flex: 1 } });
