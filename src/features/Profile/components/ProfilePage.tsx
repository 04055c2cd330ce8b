import type { PropsWithChildren } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { greet } from '@/auth/profile/greeting';
import { selectIsLogoutLoading, selectUserName } from '@/auth/profile/selectors';
import { logOut } from '@/auth/session/actions';
import { useLogout } from '@/auth/session/useLogout';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { useDevSettings } from '@/navigation/useDevSettings';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';

/** The greeting, what a role shows of its user, and the way out. */
export function ProfilePage({ children }: PropsWithChildren) {
  const dispatch = useDispatch();
  const userName = useSelector(selectUserName);
  const isLoggingOut = useSelector(selectIsLogoutLoading);
  const { showHiddenMenu } = useDevSettings();
  const { showModalLogout } = useLogout();

  return (
    <ScrollView testID="scrollview" style={styles.page} contentContainerStyle={styles.content}>
      <BaseText style={styles.greeting} onPress={showHiddenMenu}>
        {greet(userName)}
      </BaseText>
      <View style={styles.facts}>{children}</View>
      <PrimaryButton
        text={translate('mobile.profile.logOutButton')}
        onPress={() => showModalLogout({ onSuccess: () => dispatch(logOut()) })}
        isDisabled={isLoggingOut}
        isLoading={isLoggingOut}
        debounceTime={DEFAULT_DEBOUNCE_WAIT}
        nativeComponentTestProps={{ testID: 'logout' }}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  content: {
    alignSelf: 'center',
    width: '100%',
    maxWidth: 600,
    padding: GRID_OFFSET_HORIZONTAL,
    gap: 24,
  },
  greeting: { ...fonts.BOLD_24_32, color: colors.black },
  facts: { gap: 16 },
});
