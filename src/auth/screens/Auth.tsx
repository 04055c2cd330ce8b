/*
 * Shows the login screen and starts a sign-in from it. A press on the button first closes an
 * earlier attempt, then uses the system's browser if the toggle, the device and the connection
 * allow it; otherwise it moves on to the app's own web view. The browser's way ends in an address
 * that is opened as a link, so the outcome of the sign-in isn't handled here. Logos, button style
 * and the careers link depend on the brand the app is built for.
 */
import { type NavigationProp, type ParamListBase, useNavigation } from '@react-navigation/native';
import { Pressable, ScrollView, useWindowDimensions, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { leaveLogin } from '@/auth/session/actions';
import { startLogin } from '@/auth/session/pendingLogin';
import { ReverseButton } from '@/components/buttons/ReverseButton';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { AppIcons } from '@/components/icons/AssetsManager';
import { DROVBOT_RATIO } from '@/components/icons/names';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { selectLoginRedirectUri, selectWebViewAuthUrl } from '@/config/apiConfig/selectors';
import { isDrovana, isFyrBot, isQvr, isVMX } from '@/config/brands';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import { translate } from '@/i18n/translate';
import { useDevSettings } from '@/navigation/useDevSettings';
import { browserSession } from '@/platform/browserSession';
import { checkConnection } from '@/platform/connectivity';
import { openURL } from '@/platform/urlOpener';
import { colors } from '@/theme/colors';
import { createStyleSheet } from '@/theme/createStyleSheet';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { authTestIDs, EAuthNavigatorRoutes } from './constants';
import { LoginBackground } from './LoginBackground';
import { UnsentWork } from './UnsentWork';

/**
 * Taken of the window's width or of 0.6 of its height, whichever is smaller. At 400 by 800 that is
 * 400, so the logo is about 209 wide; at 1000 by 600 it is 360, which gives about 188.
 */
const LOGO_SHARE = 0.522;
const QVR_BOTTOM_LOGO_HEIGHT = 256;

/** Signs in with the system's own browser, over the app. Its last address comes back as a link. */
async function openInAppBrowser(url: string, redirectUri: string) {
  // Waits until the browser has closed. Any result other than a success with an address opens
  // nothing, and the user is back on the login screen.
  const result = await browserSession.open(url, redirectUri);
  if (result.type === 'success' && result.url) await openURL(result.url);
}

function Logo() {
  const { width, height } = useWindowDimensions();
  if (!isDrovana) return <SvgIcon name={AppIcons.Logo} responsiveWidth />;
  // On a wide screen the height is what is short.
  const size = LOGO_SHARE * Math.min(width, 0.6 * height);
  return (
    <>
      <SvgIcon name={AppIcons.Logo} width={size} height={size} />
      <SvgIcon
        name={AppIcons.DrovBotText}
        width={size}
        height={size * DROVBOT_RATIO}
        containerStyle={styles.appName}
      />
    </>
  );
}

function BottomLogo() {
  const { width } = useWindowDimensions();
  // This picture is as wide as the window, which fits only because the brand's own style at the
  // end lifts the limit of 360 from its container.
  if (isQvr) {
    return <SvgIcon name={AppIcons.BottomLogo} width={width} height={QVR_BOTTOM_LOGO_HEIGHT} />;
  }
  return <SvgIcon name={AppIcons.BottomLogo} responsiveWidth={isDrovana} />;
}

/** The first screen for a user who isn't signed in. */
export function Auth() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const dispatch = useDispatch();
  const decisions = useFeatureDecisions();
  const authUrl = useSelector(selectWebViewAuthUrl);
  const redirectUri = useSelector(selectLoginRedirectUri);
  const { showHiddenMenu } = useDevSettings();

  // Leaving the earlier attempt has to come first: dispatched after startLogin, it would hit the
  // new sign-in instead of the old one.
  const logIn = async () => {
    // Somebody may have come back from the system's browser, and still be on the way in.
    dispatch(leaveLogin());
    try {
      // The device is asked for a browser only if the toggle is on, and the connection is checked
      // only if there is a browser. A failure of either question ends in the catch below and so in
      // the web view.
      const hasBrowser = decisions.includeAuthWebAuthN() && (await browserSession.isAvailable());
      // Without a network the next screen says so; a browser has a page of its own for that.
      if (hasBrowser && (await checkConnection())) {
        // The login is started only now that the browser is sure to be tried, and the address it
        // gives is the one to open. The return keeps the web view from opening as well once the
        // browser session has ended without an error, whatever its result.
        await openInAppBrowser(await startLogin(authUrl), redirectUri);
        return;
      }
    } catch {
      // The app's own web view needs no other app.
    }
    // Reached when the browser is switched off, not available or without a connection, and after
    // an error in any step above. The web view starts a login of its own, so nothing is passed
    // along.
    navigation.navigate(EAuthNavigatorRoutes.AUTH_WEB_VIEW);
  };

  return (
    <LoginBackground>
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.logo}>
          <Logo />
        </View>
        <View style={styles.buttons}>
          <UnsentWork />
          <ReverseButton
            text={translate('mobile.login.button')}
            onPress={logIn}
            textStyle={isFyrBot ? styles.fyrBotButtonText : undefined}
            nativeComponentTestProps={authTestIDs.LoginButton}
          />
          {(isQvr || isVMX) && (
            <UnderlinedButton
              text={translate('mobile.login.careers.button')}
              onPress={() => navigation.navigate(EAuthNavigatorRoutes.CAREERS)}
              textColor={colors.white}
              containerStyle={styles.careers}
            />
          )}
        </View>
        <Pressable
          {...authTestIDs.HiddenMenu}
          accessible={false}
          tabIndex={-1}
          onPress={showHiddenMenu}
          style={styles.bottomLogo}
        >
          <BottomLogo />
        </Pressable>
      </ScrollView>
    </LoginBackground>
  );
}

const styles = createStyleSheet({
  commonStyles: {
    content: { flexGrow: 1, alignItems: 'center', paddingHorizontal: GRID_OFFSET_HORIZONTAL },
    logo: {
      flexGrow: 1,
      width: '100%',
      maxWidth: 480,
      alignItems: 'center',
      justifyContent: 'center',
      paddingVertical: 16,
    },
    appName: { marginTop: 40 },
    buttons: { width: '100%', maxWidth: 480, gap: 16 },
    fyrBotButtonText: { ...fonts.MEDIUM_16_28, color: colors.violet500 },
    careers: { alignSelf: 'center' },
    bottomLogo: {
      width: '100%',
      maxWidth: 360,
      minHeight: 120,
      alignItems: 'center',
      justifyContent: 'center',
    },
  },
  // Its artwork spans the screen.
  brandsStyles: { qvr: { bottomLogo: { maxWidth: '100%' } } },
});
