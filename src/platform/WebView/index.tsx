import { useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { WebView as Native } from 'react-native-webview';
import { IS_ANDROID } from '@/platform/facts';
import { openURL } from '@/platform/urlOpener';
import { originOf } from '@/utils/webOrigin';
import type { TWebViewProps } from './types';

export type { TWebViewHandle, TWebViewProps } from './types';

/** What a page may load inside itself; anything else leaves the web view. */
const IS_PAGE = /^(https?|about|blob|data):/i;

/** A link that nothing can open is left alone. */
const openOutside = (url: string) => void openURL(url).catch(() => {});

/** Where pages listen on each system. */
const LISTENER = IS_ANDROID ? 'document' : 'window';

/** The page itself looks whether it is the one that is meant: that may have been left meanwhile. */
const onlyAt = (origin: string | undefined, script: string) =>
  origin && `if (window.location.origin === ${JSON.stringify(origin)}) { ${script} } true;`;

const tell = (text: string) =>
  `${LISTENER}.dispatchEvent(new MessageEvent('message', { data: ${JSON.stringify(text)} }));`;

/** A web page inside the app. */
export function WebView({
  url,
  ref,
  injectedScript,
  hasCamera = false,
  userAgent,
  referrer,
  onLoadStart,
  onLoadEnd,
  onTitle,
  onAddress,
  onMessage,
  onExternalLink = openOutside,
  onNewWindow = openOutside,
  renderFailed,
  style,
  testID,
}: TWebViewProps) {
  const page = useRef<Native<object>>(null);
  const [hasEnded, setHasEnded] = useState(false);
  const [hasLeft, setHasLeft] = useState(false);
  const origin = originOf(url);
  // The system takes the memory of pages that it has no room for. Such a web view stays blank for good.
  const onEnded = () => {
    setHasEnded(true);
    onLoadStart?.();
    onLoadEnd?.();
  };
  useImperativeHandle(ref, () => ({
    runScript: (script) => page.current?.injectJavaScript(`${script}; true;`),
    postMessage: (text) => {
      const script = onlyAt(origin, tell(text));
      if (script) page.current?.injectJavaScript(script);
    },
    goBack: () => page.current?.goBack(),
    reload: () => page.current?.reload(),
  }));

  if (hasEnded) return renderFailed(() => setHasEnded(false));
  return (
    <Native<object>
      ref={page}
      source={{ uri: url, headers: referrer ? { Referer: referrer } : undefined }}
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={(request) => {
        if (IS_PAGE.test(request.url)) return true;
        onExternalLink(request.url);
        return false;
      }}
      onOpenWindow={({ nativeEvent }) => onNewWindow(nativeEvent.targetUrl)}
      injectedJavaScriptBeforeContentLoaded={injectedScript && onlyAt(origin, injectedScript)}
      userAgent={userAgent}
      onNavigationStateChange={({ loading, title, url: address }) => {
        if (loading) onLoadStart?.();
        else onLoadEnd?.();
        onTitle?.(title);
        onAddress?.(address);
        setHasLeft(originOf(address) !== origin);
      }}
      onError={() => onLoadEnd?.()}
      onContentProcessDidTerminate={onEnded}
      onRenderProcessGone={onEnded}
      renderError={() => renderFailed(() => page.current?.reload())}
      onMessage={({ nativeEvent }) => {
        if (origin && originOf(nativeEvent.url) === origin) onMessage?.(nativeEvent.data);
      }}
      cacheEnabled={false}
      // Android would tell each page where the user is, since the app may know.
      geolocationEnabled={false}
      // Android would give each page the camera, too. That it heeds this is a patch of ours.
      mediaCapturePermissionGrantType={hasCamera && !hasLeft ? 'prompt' : 'deny'}
      allowsBackForwardNavigationGestures
      allowsInlineMediaPlayback
      androidLayerType="hardware"
      style={[styles.page, style]}
      testID={testID}
    />
  );
}

// Fully opaque, a web view can bring Android down while its screen comes in or goes.
const styles = StyleSheet.create({ page: { opacity: 0.99, overflow: 'hidden' } });
