/*
 * Shows that a newer version is needed, what it brings and a button to the store. On opening, the
 * screen asks useAppVersion for both the update's details and the store's latest version, and the
 * texts appear as that hook's values fill in. Pressing the button looks up the store link anew,
 * and whatever keeps it from opening is told in a snackbar.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { LoginBackground } from '@/auth/screens/LoginBackground';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { useCallOnce } from '@/components/hooks/useCallOnce';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { showSnackbar } from '@/components/snackbar/actions';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { useDevSettings } from '@/navigation/useDevSettings';
import { canOpenURL, openURL } from '@/platform/urlOpener';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL, INDICATOR_SIZE_SMALL } from '@/theme/metrics';
import { UpdateDescriptionList } from '../components/UpdateDescriptionList';
import { getStoreLink } from '../store';
import { useAppVersion } from '../useAppVersion';

/** All that the app shows while this version may no longer be used. */
export function ForceUpdate() {
  const dispatch = useDispatch();
  const { width, height } = useWindowDimensions();
  const { bottom } = useSafeAreaInsets();
  // Called by a press on the title, which doesn't look like a button; the navigator holds the
  // settings screen beside this one.
  const { showHiddenMenu } = useDevSettings();
  const {
    latestVersion,
    versionTitle,
    versionDescriptions,
    handleAppVersionUpdate,
    getLatestVersionOnStore,
  } = useAppVersion();

  // Starts as true, so that the spinner is there from the first render, before the requests begin.
  const [isLoading, setIsLoading] = useState(true);
  useCallOnce(async () => {
    // The two requests don't depend on each other and run side by side; the spinner goes once both
    // have resolved. Texts that are already known show beneath it meanwhile.
    await Promise.all([handleAppVersionUpdate(), getLatestVersionOnStore()]);
    setIsLoading(false);
  });

  const openStore = async () => {
    const url = getStoreLink();
    try {
      // An address that the device can't open doesn't throw here, so it needs its own message,
      // which names the address.
      if (await canOpenURL(url)) await openURL(url);
      else dispatch(showSnackbar({ text: translate('mobile.common.cannot.open.link', { url }) }));
    } catch (error) {
      // Anything can be thrown, and only an Error surely has a message; for the rest there is a
      // general text.
      const text =
        error instanceof Error
          ? error.message
          : translate('mobile.common.error.while.opening.link');
      dispatch(showSnackbar({ text }));
    }
  };

  // Sizes follow the window: at 400 by 800 the rocket gets 136.4 by 152. The panel's bottom
  // padding replaces the 24 of its style and adds the safe area, so an inset of 34 gives 58.
  return (
    <LoginBackground>
      <View style={styles.picture}>
        <SvgIcon name={AppIcons.Rocket} width={0.341 * width} height={0.19 * height} />
      </View>
      <View style={[styles.panel, { paddingBottom: 24 + bottom }]}>
        <BaseText style={styles.title} onPress={showHiddenMenu}>
          {translate('mobile.common.newVersionAvailable')}
        </BaseText>
        {isLoading && <ActivityIndicator size={INDICATOR_SIZE_SMALL} color={colors.primary500} />}
        {latestVersion !== '' && (
          <BaseText style={styles.version}>
            {translate('mobile.common.version', { version: latestVersion })}
          </BaseText>
        )}
        <UpdateDescriptionList primaryText={versionTitle} descriptions={versionDescriptions} />
        <PrimaryButton text={translate('mobile.common.updateNow')} onPress={openStore} />
      </View>
    </LoginBackground>
  );
}

/**
 * The flex values 37 and 63 share out the height in per cent: of 800 points the picture gets 296
 * and the panel 504. On wide windows the panel stops at 600 and stays centred.
 */
const styles = StyleSheet.create({
  picture: { flex: 37, alignItems: 'center', justifyContent: 'center' },
  panel: {
    flex: 63,
    alignSelf: 'center',
    width: '100%',
    maxWidth: 600,
    gap: 16,
    padding: 24,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
    backgroundColor: colors.white,
  },
  title: { ...fonts.BOLD_24_32, textAlign: 'center', color: colors.black },
  version: { ...fonts.REGULAR_16_24, textAlign: 'center' },
});
