import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, TextInput, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { authFail, leaveLogin } from '@/auth/session/actions';
import { startLogin } from '@/auth/session/pendingLogin';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { OfflineScreen } from '@/components/status/OfflineScreen';
import { type TWebViewHandle, WebPage } from '@/components/WebPage';
import { selectWebViewAuthUrl } from '@/config/apiConfig/selectors';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import { getAutologinCredentials } from '@/features/DeveloperSettings/autologinCredentials';
import { isShown } from '@/navigation/service';
import { connectionChange } from '@/network/connectivity/actions';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { useBackKey } from '@/platform/backKey';
import { checkConnection } from '@/platform/connectivity';
import { colors } from '@/theme/colors';
import { createAutoLoginScript } from './autoLoginScript';
import { authTestIDs, EAuthNavigatorRoutes } from './constants';

/** The login service's page that sends the result back: the user needn't see it. */
const HAND_OVER_TITLE = 'Submit Form';

/** The address of a new sign-in's login page, once there is a connection to load it. */
function useLoginPage() {
  const dispatch = useDispatch();
  const authUrl = useSelector(selectWebViewAuthUrl);
  const isOnline = useSelector(selectIsNetworkConnected);
  const [url, setUrl] = useState<string>();
  const isMissing = url === undefined;

  // What the user types in a page outlives the connection.
  const isWanted = isOnline && isMissing;
  useEffect(() => {
    if (!isWanted) return;
    const open = async () => {
      // A browser would show an error page of its own, and tell nobody.
      const isConnected = await checkConnection();
      dispatch(connectionChange(isConnected));
      if (isConnected) setUrl(await startLogin(authUrl));
    };
    open().catch((error) => dispatch(authFail(error)));
  }, [isWanted, authUrl, dispatch]);

  return { url, isOffline: isMissing && !isOnline };
}

/** Closes the sign-in with its page. When that has led its user on, no login screen is below. */
function useLeaving() {
  const dispatch = useDispatch();
  useEffect(
    () => () => {
      if (isShown(EAuthNavigatorRoutes.AUTH)) dispatch(leaveLogin());
    },
    [dispatch],
  );
}

/** For developers: runs what they type in the page. */
function ScriptPanel({ onRun }: { onRun: (script: string) => void }) {
  const [text, setText] = useState('');
  return (
    <View style={styles.panel}>
      <TextInput
        testID="test_input"
        value={text}
        onChangeText={setText}
        autoCapitalize="none"
        autoCorrect={false}
        style={styles.panelInput}
      />
      <Pressable
        testID="submit_test_input"
        // Keyboards turn quotes into typographic ones, which no script understands.
        onPress={() => onRun(text.replace(/[“”]/g, '"'))}
        style={styles.panelButton}
      />
    </View>
  );
}

/** The hosted login page. It ends with one of the app's own links, which the session tasks take. */
export function LoginWebView() {
  const { goBack } = useNavigation();
  useBackKey(() => {
    goBack();
    return true;
  }, useIsFocused());
  useLeaving();
  const { url, isOffline } = useLoginPage();
  const decisions = useFeatureDecisions();
  const page = useRef<TWebViewHandle>(null);
  const [isLoading, setIsLoading] = useState(true);
  const isAutoLoginOn = decisions.includeDevAutoLogin();
  const hasLoaded = url !== undefined && !isLoading;
  const hasFilledForm = useRef(false);

  useEffect(() => {
    if (!isAutoLoginOn) hasFilledForm.current = false;
    if (!isAutoLoginOn || !hasLoaded || hasFilledForm.current) return;
    hasFilledForm.current = true;
    const fillForm = async () => {
      const { username, password } = (await getAutologinCredentials()) ?? {};
      if (username && password) page.current?.runScript(createAutoLoginScript(username, password));
    };
    // Without credentials the form is filled by hand.
    fillForm().catch(() => undefined);
  }, [isAutoLoginOn, hasLoaded]);

  if (isOffline) return <OfflineScreen />;
  return (
    <View style={styles.screen}>
      {decisions.includeAuthWebviewInject() && !isLoading && (
        <ScriptPanel onRun={(script) => page.current?.runScript(script)} />
      )}
      {url && (
        <WebPage
          {...authTestIDs.WebView}
          ref={page}
          url={url}
          onLoadStart={() => setIsLoading(true)}
          onLoadEnd={() => setIsLoading(false)}
          onTitle={(title) => title === HAND_OVER_TITLE && setIsLoading(true)}
          style={styles.page}
        />
      )}
      {isLoading && <LoadingOverlay />}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  page: { flex: 1 },
  panel: { flexDirection: 'row', height: 24 },
  panelInput: { flex: 1, paddingVertical: 0, borderWidth: 1, borderColor: colors.gray200 },
  panelButton: { width: 24, backgroundColor: colors.gray200 },
});
