/*
 * Shows a micro-app under a bar and asks before work in it is lost. MicroAppScreen decides which
 * place is open and follows the route's params; OpenMicroApp shows that place and handles the ways
 * out. They share the progress ref: the page's messages set it, and while it is PROCESSING,
 * leaving needs either the page's doing or the user's consent.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useQuestion } from '@/components/modals/useQuestion';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { leavingQuestion } from '@/components/UnsavedChanges';
import type { TWebViewHandle } from '@/components/WebPage';
import { translate } from '@/i18n/translate';
import { useLeaveGuard } from '@/navigation/useLeaveGuard';
import { colors } from '@/theme/colors';
import { originOf } from '@/utils/webOrigin';
import { PROCESSING } from '../bridge';
import { AddressBar } from '../components/AddressBar';
import { BridgedPage } from '../components/BridgedPage';
import { TitleBar } from '../components/TitleBar';
import type { TMicroApp, TMicroAppParams } from '../types';

/** A micro-app, over the whole screen. */
export function MicroAppScreen() {
  const wanted = useRoute<RouteProp<TMicroAppParams, 'MICRO_APP_WEBVIEW'>>().params;
  const ask = useQuestion();
  const progress = useRef<unknown>(undefined);
  // What is open now, while wanted is what the route asks for. The two differ while the question
  // is up, and stay so if the user stays.
  const [microApp, setMicroApp] = useState(wanted);
  /** A notification can bring another place of it, while the page is at work. */
  const follow = useEffectEvent((next: TMicroApp) => {
    const go = () => {
      // The work belonged to the old page; left in place, it would hold up the closing of the new
      // one.
      progress.current = undefined;
      setMicroApp(next);
    };
    // Only the address counts. At the first run both are the same, so nothing happens.
    const isElsewhere = next.mappLocation !== microApp.mappLocation;
    if (isElsewhere && progress.current === PROCESSING) ask(leavingQuestion(go));
    else if (isElsewhere) go();
  });
  useEffect(() => follow(wanted), [wanted]);
  // A new address mounts everything anew, so loading, going back and the shown address start over.
  return <OpenMicroApp key={microApp.mappLocation} microApp={microApp} progress={progress} />;
}

type TProps = {
  microApp: TMicroApp;
  /** What the page has told of its work. */
  progress: RefObject<unknown>;
};

function OpenMicroApp({ microApp, progress }: TProps) {
  const navigation = useNavigation();
  const ask = useQuestion();
  const page = useRef<TWebViewHandle>(null);
  const [canGoBack, setCanGoBack] = useState(false);
  const [isLoading, setIsLoading] = useState(true);
  // Repeats the ref as state, because the leave guard needs a render to learn of a change and a
  // ref causes none.
  const [isHeld, setIsHeld] = useState(false);
  const { mappLocation, isHideAddressBar, nameTranslationKey, imageUrl } = microApp;
  const [address, setAddress] = useState(mappLocation);

  const hasPressedClose = useRef(false);

  const follow = (value?: unknown) => {
    progress.current = value;
    // Any word from the page shows that it is alive, so the next press counts as a first one
    // again.
    hasPressedClose.current = false;
    setIsHeld(value === PROCESSING);
  };
  const close = () => {
    // The page says by itself what the user has to wait for.
    if (progress.current === PROCESSING) page.current?.postMessage(PROCESSING);
    else navigation.goBack();
  };
  const forceClose = () => {
    // Has to come before goBack: the guard may still be on until the next render, but it reads the
    // ref, finds no work and lets the user go.
    follow();
    navigation.goBack();
  };
  const pressClose = () => {
    // A page that hangs says nothing.
    const isUnheard = hasPressedClose.current && progress.current === PROCESSING;
    hasPressedClose.current = true;
    if (isUnheard) ask(leavingQuestion(forceClose));
    else close();
  };
  // The back key and notifications don't come by the page.
  useLeaveGuard(isHeld, (leave) => {
    // Reads the ref again, since isHeld can be a render behind.
    if (progress.current === PROCESSING) ask(leavingQuestion(leave));
    else leave();
  });

  return (
    <View style={styles.screen}>
      {/* Its name says nothing of another site to which it has led. */}
      {isHideAddressBar && originOf(address) === originOf(mappLocation) ? (
        <TitleBar
          title={translate(nameTranslationKey)}
          onBack={canGoBack ? () => page.current?.goBack() : undefined}
          onClose={pressClose}
        />
      ) : (
        <AddressBar address={address} imageUrl={imageUrl} onClose={pressClose} />
      )}
      <View style={styles.screen}>
        <BridgedPage
          ref={page}
          url={mappLocation}
          microApp={microApp}
          // What the page before was at has ended with it.
          onLoadStart={() => follow()}
          onLoadEnd={() => setIsLoading(false)}
          onAddress={setAddress}
          onNavigation={setCanGoBack}
          onDismiss={close}
          onForceDismiss={forceClose}
          onProgress={follow}
        />
        {isLoading && <LoadingOverlay />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.white } });
