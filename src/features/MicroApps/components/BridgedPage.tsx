/*
 * Shows a web page and carries messages between it and the app. A message from the page reaches
 * `answer`, which has readRequest check it and then either acts itself, for tokens, labels and AR,
 * or passes it to one of the parent's callbacks. In the other direction the injected script tells
 * the page about the store and AR support, and texts are posted through the `page` ref. The parent
 * gets the same controls through its own ref.
 */
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { selectAssignedStore, selectAssignedStoreId } from '@/auth/profile/selectors';
import { useSelected } from '@/components/hooks/useSelected';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { LoadingScreen } from '@/components/status/LoadingScreen';
import { type TWebViewHandle, WebPage } from '@/components/WebPage';
import { AR } from '@/platform/augmentedReality';
import { openURL } from '@/platform/urlOpener';
import { isWebViewUrlString } from '@/utils/texts';
import { createBridge, readRequest } from '../bridge';
import { selectIsAuthorized } from '../selectors';
import type { TMicroApp } from '../types';
import { useTokenHandOver } from '../useTokenHandOver';

/**
 * All callbacks are optional; a request from the page whose callback is missing has no effect.
 */
type TProps = {
  url: string;
  ref?: Ref<TWebViewHandle>;
  /** Whose page it is. Only a micro-app learns who the user is. */
  microApp?: TMicroApp;
  onLoadStart?: () => void;
  onLoadEnd?: () => void;
  onAddress?: (url: string) => void;
  /**
   * What the page says of itself in its NAVIGATION message, not the history of the web view.
   */
  onNavigation?: (canGoBack: boolean) => void;
  onDismiss?: () => void;
  onForceDismiss?: () => void;
  /**
   * Passed on just as the page sent it, so the receiver has to check its form.
   */
  onProgress?: (progress: unknown) => void;
};

/** A web page that can talk to the app: print labels, show things in the room, ask for a token. */
export function BridgedPage({
  url,
  ref,
  microApp,
  onLoadStart,
  onLoadEnd,
  onAddress,
  onNavigation,
  onDismiss,
  onForceDismiss,
  onProgress,
}: TProps) {
  const dispatch = useDispatch();
  // Null until the page is mounted and again once it has gone, hence the optional calls
  // throughout.
  const page = useRef<TWebViewHandle>(null);
  // When undefined, createBridge falls back to its default and the page finds empty strings in
  // `currentStore`. Otherwise this id takes precedence over one in `store`.
  const id = useSelector(selectAssignedStoreId);
  const store = useSelector(selectAssignedStore);
  const [isArOpen, setIsArOpen] = useState(false);
  const handOver = useTokenHandOver((text) => page.current?.postMessage(text));
  // Each method looks up `page.current` when it is called, so the parent's handle reaches the page
  // that is mounted then.
  useImperativeHandle(ref, () => ({
    runScript: (script) => page.current?.runScript(script),
    postMessage: (text) => page.current?.postMessage(text),
    goBack: () => page.current?.goBack(),
    reload: () => page.current?.reload(),
  }));

  const openAr = async (payload: unknown) => {
    // Lays the translucent waiting screen over the page until AR.open settles. The catch lets the
    // last line run after a failure too; without it the screen would stay covered.
    setIsArOpen(true);
    // It tells the user by itself what went wrong.
    await AR.open(payload).catch(() => {});
    setIsArOpen(false);
  };

  const answer = (text: string) => {
    // Undefined for a text that isn't a known request; it then matches no case and is ignored.
    const request = readRequest(text);
    switch (request?.type) {
      case 'AUTHENTICATE':
        // Without a micro-app the page gets no reply. `isOpen` is a function so that it can be
        // asked later, when the page may have gone.
        if (microApp) handOver({ microApp, isOpen: () => page.current !== null });
        break;
      case 'MRD_PRINT_LABEL':
        dispatch(openModal({ name: EModals.MAPP_MRD, params: request.payload }));
        break;
      case 'OPEN_AR':
        void openAr(request.payload);
        break;
      case 'NAVIGATION':
        onNavigation?.(request.payload.canGoBack);
        break;
      case 'DISMISS':
        onDismiss?.();
        break;
      case 'FORCE_DISMISS':
        onForceDismiss?.();
        break;
      case 'PROGRESS_UPDATE':
        onProgress?.(request.payload);
    }
  };

  /** What no browser opens is shown in the page's place; a script there would be run by the page. */
  const openWindow = (target: string) =>
    void openURL(target).catch(() => {
      // Reached only after openURL has failed. A target that doesn't pass this check is dropped.
      if (!isWebViewUrlString(target)) return;
      // JSON.stringify turns the target into a quoted string, so a quotation mark inside it stays
      // part of the address and doesn't end the script's string.
      page.current?.runScript(`window.location.assign(${JSON.stringify(target)})`);
    });

  return (
    <View style={styles.page}>
      <WebPage
        ref={page}
        url={url}
        testID="MicroAppPage"
        hasCamera={useSelected(selectIsAuthorized, microApp)}
        injectedScript={createBridge(
          AR.isSupported,
          id === undefined ? undefined : { ...store, id },
        )}
        onLoadStart={onLoadStart}
        onLoadEnd={onLoadEnd}
        onAddress={onAddress}
        onMessage={answer}
        onNewWindow={openWindow}
      />
      {isArOpen && (
        <View style={[StyleSheet.absoluteFill, styles.waiting]}>
          <LoadingScreen />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 }, waiting: { opacity: 0.7 } });
