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
  const [microApp, setMicroApp] = useState(wanted);
  /** A notification can bring another place of it, while the page is at work. */
  const follow = useEffectEvent((next: TMicroApp) => {
    const go = () => {
      progress.current = undefined;
      setMicroApp(next);
    };
    const isElsewhere = next.mappLocation !== microApp.mappLocation;
    if (isElsewhere && progress.current === PROCESSING) ask(leavingQuestion(go));
    else if (isElsewhere) go();
  });
  useEffect(() => follow(wanted), [wanted]);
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
  const [isHeld, setIsHeld] = useState(false);
  const { mappLocation, isHideAddressBar, nameTranslationKey, imageUrl } = microApp;
  const [address, setAddress] = useState(mappLocation);

  const follow = (value?: unknown) => {
    progress.current = value;
    setIsHeld(value === PROCESSING);
  };
  const close = () => {
    // The page says by itself what the user has to wait for.
    if (progress.current === PROCESSING) page.current?.postMessage(PROCESSING);
    else navigation.goBack();
  };
  // The back key and notifications don't come by the page.
  useLeaveGuard(isHeld, (leave) => {
    if (progress.current === PROCESSING) ask(leavingQuestion(leave));
    else leave();
  });

  return (
    <View style={styles.screen}>
      {isHideAddressBar ? (
        <TitleBar
          title={translate(nameTranslationKey)}
          onBack={canGoBack ? () => page.current?.goBack() : undefined}
          onClose={close}
        />
      ) : (
        <AddressBar address={address} imageUrl={imageUrl} onClose={close} />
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
          onForceDismiss={() => {
            follow();
            navigation.goBack();
          }}
          onProgress={follow}
        />
        {isLoading && <LoadingOverlay />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.white } });
