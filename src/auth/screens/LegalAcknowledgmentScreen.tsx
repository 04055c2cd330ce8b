/*
 * Puts the legal notice before the user and offers two ways on. Acknowledging records the
 * agreement and returns to the screen below; declining only asks for a logout and doesn't
 * navigate, so the notice stays up until the logout takes the user elsewhere. While that runs both
 * buttons are disabled, so that it can't be asked for twice or crossed by an agreement.
 */
import { useNavigation } from '@react-navigation/native';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';
import { agreeToTerms } from '@/auth/legal/actions';
import { selectIsLogoutLoading } from '@/auth/profile/selectors';
import { logOut } from '@/auth/session/actions';
import { PrimaryButtonLarge } from '@/components/buttons/PrimaryButtonLarge';
import { SecondaryButtonLarge } from '@/components/buttons/SecondaryButtonLarge';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { useBackKey } from '@/platform/backKey';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';

const ICON_SIZE = 133;

/** The notice on the use of the app. It is left by acknowledging it or by logging out only. */
export function LegalAcknowledgmentScreen() {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  // Comes from the store and not from the button's press, so the buttons follow the logout's real
  // state and work again once it is no longer loading.
  const isLoggingOut = useSelector(selectIsLogoutLoading);
  // True marks the key press as handled. Otherwise the back key would close the notice without an
  // answer.
  useBackKey(() => true);

  const acknowledge = () => {
    // The agreement is dispatched before the screen closes, so it has been passed on by the time
    // the screen below is back.
    dispatch(agreeToTerms());
    navigation.goBack();
  };

  return (
    <SafeAreaView style={styles.screen}>
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.notice}>
          <SvgIcon
            name={AppIcons.WarningStatus}
            width={ICON_SIZE}
            height={ICON_SIZE}
            color={colors.dvRed}
          />
          <BaseText style={styles.title}>
            {translate('mobile.legal.acknowledgement.title')}
          </BaseText>
          <BaseText style={styles.text}>{translate('mobile.legal.acknowledgement.text')}</BaseText>
        </View>
        <View style={styles.buttons}>
          <PrimaryButtonLarge
            text={translate('mobile.legal.acknowledgement.button.yes')}
            onPress={acknowledge}
            isDisabled={isLoggingOut}
            nativeComponentTestProps={{ testID: 'Agreement_Yes' }}
          />
          <SecondaryButtonLarge
            text={translate('mobile.legal.acknowledgement.button.no')}
            onPress={() => dispatch(logOut())}
            isDisabled={isLoggingOut}
            nativeComponentTestProps={{ testID: 'Agreement_No' }}
          />
        </View>
      </ScrollView>
    </SafeAreaView>
  );
}

/**
 * Padding counts as part of the width in React Native, so the maximum adds the offset for both
 * sides and leaves 480 for the text itself. The notice grows to fill a tall screen, which pushes
 * the buttons to the bottom; on a short one they are reached by scrolling.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  // The buttons follow the text: nobody comes to them without having had it before their eyes.
  content: {
    flexGrow: 1,
    alignSelf: 'center',
    width: '100%',
    maxWidth: 480 + 2 * GRID_OFFSET_HORIZONTAL,
    padding: GRID_OFFSET_HORIZONTAL,
    gap: GRID_OFFSET_HORIZONTAL,
  },
  notice: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 16 },
  title: { ...fonts.BOLD_24_32, textAlign: 'center', color: colors.black },
  text: { ...fonts.REGULAR_16_24, textAlign: 'center' },
  buttons: { gap: 16 },
});
